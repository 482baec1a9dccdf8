/*
 * Holds the results of a comparison post and the user's selection as observable state. The
 * constructor parses the record once, and the choose methods then change nothing but the
 * selection. Title and body each have their own style, so that a title in one style can go with a
 * body in another. assemblePicked checks and combines the selection, whereas assembleAtRandom
 * ignores it and draws from all results.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import type { AiImageTask } from '@/tasks';
import type { ExportedTask } from '../../export/sheets';
import { fieldsOf } from '../../model/content';
import { ImagePicks } from '../ImagePicks';
import { plainNeirongFromMarkdown, resultImageUrls } from '../parsers';
import { type DuibiaoStyle, parseDuibiaoStyles } from './duibiaoStyles';
import { exportedTask, NO_BODY, NO_TITLE_PICKED, type Post, pickRandom, pickSome } from './post';
import { type ReferencePost, referencePostOf } from './referencePost';

/**
 * A missing style or body gives an empty string, so this also serves as the test for whether a
 * style has a body.
 */
const bodyOf = (style?: DuibiaoStyle) => plainNeirongFromMarkdown(style?.bodies[0]?.content ?? '');

const describeStyles = (title?: DuibiaoStyle, body?: DuibiaoStyle) =>
  [title && `标题风格：${title.label}`, body && `正文风格：${body.label}`]
    .filter(Boolean)
    .join('；');

export class DuibiaoPost implements Post {
  readonly reference: ReferencePost;
  readonly covers: ImagePicks;
  readonly styles: DuibiaoStyle[];
  titleStyle: DuibiaoStyle;
  bodyStyle: DuibiaoStyle;
  /**
   * Refers to the titles of titleStyle only, and has no meaning for another style.
   */
  selectedTitleIndex: number | undefined = undefined;
  private readonly task: ExportedTask;

  constructor(record: AiImageTask) {
    const result = fieldsOf(record.result);
    // `image` is read only if `fengmian` contains no URL. The two are not combined.
    const covers = resultImageUrls(result.fengmian);
    this.reference = referencePostOf(fieldsOf(record.content));
    this.covers = new ImagePicks(covers.length ? covers : resultImageUrls(result.image));
    this.styles = parseDuibiaoStyles(result);
    // parseDuibiaoStyles returns its fixed styles even for an empty result, so the first one
    // exists.
    this.titleStyle = this.styles[0]!;
    this.bodyStyle = this.styles[0]!;
    this.task = { ...exportedTask('duibiaotuwen', record), sourceLink: this.reference.linkLine };
    // Comes last, since it works on the fields that exist by then. With observableRef the chosen
    // style stays the same object as in `styles`, which the comparison in chooseTitleStyle relies
    // on. Binding lets the screen pass the methods as callbacks.
    makeAutoObservable(
      this,
      { reference: false, styles: false, titleStyle: observableRef, bodyStyle: observableRef },
      { autoBind: true },
    );
  }

  get everything() {
    return {
      ...this.task,
      titles: this.styles.flatMap(({ titles }) => titles),
      bodies: this.styles.map((style) => ({ group: style.label, content: bodyOf(style) })),
      imageUrls: this.covers.urls,
      style: this.styles.map(({ label }) => label).join('、'),
    };
  }

  chooseTitleStyle(style: DuibiaoStyle): void {
    // A tap on the current style keeps the chosen title. Another style clears it, as the same
    // index would point to a different title there.
    if (style !== this.titleStyle) this.selectedTitleIndex = undefined;
    this.titleStyle = style;
  }

  chooseBodyStyle(style: DuibiaoStyle): void {
    this.bodyStyle = style;
  }

  chooseTitle(index: number | undefined): void {
    this.selectedTitleIndex = index;
  }

  assemblePicked() {
    const { titleStyle, bodyStyle, covers } = this;
    // Covers and titles are required only if the result has some, but a body is required in any
    // case.
    if (covers.urls.length && !covers.picked.length) return '请至少选择一张封面图';
    const title = titleStyle.titles.find((_, index) => index === this.selectedTitleIndex) ?? '';
    if (titleStyle.titles.length && !title) return NO_TITLE_PICKED;
    const body = bodyOf(bodyStyle);
    if (!body) return NO_BODY;
    return {
      ...this.task,
      title,
      body,
      imageUrls: covers.picked,
      style: describeStyles(titleStyle, bodyStyle),
    };
  }

  assembleAtRandom() {
    // Removes duplicates first, so that a title found in two styles isn't drawn more often than
    // others.
    const title = pickRandom([...new Set(this.everything.titles)]) ?? '';
    // A title that several styles share is attributed to the first of them. Without titles no
    // style matches, and the description leaves the title part out.
    const titleStyle = this.styles.find(({ titles }) => titles.includes(title));
    // Draws only from styles that have a body. If none has one, the style is undefined and the
    // body empty.
    const bodyStyle = pickRandom(this.styles.filter(bodyOf));
    return {
      ...this.task,
      title,
      body: bodyOf(bodyStyle),
      imageUrls: pickSome(this.covers.urls),
      style: describeStyles(titleStyle, bodyStyle),
    };
  }
}
