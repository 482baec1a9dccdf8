/*
 * Holds the results of a product post and the user's selection as observable state. The
 * constructor reads the lists once, and the choose and toggle methods store positions in these
 * lists, not texts. assemblePicked looks the positions up and returns a message if something is
 * missing, whereas assembleAtRandom ignores them. Product images have no selection: a manual
 * export takes all of them, a random one at most three.
 */
import { makeAutoObservable } from 'mobx';
import { showToast } from '@/services/overlays';
import type { AiImageTask } from '@/tasks';
import type { ExportedTask } from '../../export/sheets';
import { fieldsOf, firstText } from '../../model/content';
import {
  type NeirongTab,
  parseNeirongTabs,
  plainNeirongFromMarkdown,
  resultImageUrls,
  visionToProductTopics,
  visionToStringLines,
} from '../parsers';
import {
  copyPicked,
  exportedTask,
  NO_BODY,
  NO_TITLE_PICKED,
  type Post,
  pickRandom,
  pickSome,
} from './post';

/**
 * Limits the topics that the user can select. Random exports use the lower MAX_PICKED.
 */
export const MAX_TOPICS = 10;
/** Maximum number of random topics, and of random product images. */
const MAX_PICKED = 3;

export class ProductPost implements Post {
  readonly covers: string[];
  readonly images: string[];
  readonly titles: string[];
  readonly topics: string[];
  readonly bodies: NeirongTab[];
  /**
   * The first cover counts as chosen from the start, so a manual export never asks for one.
   */
  coverIndex = 0;
  selectedTitleIndex: number | undefined = undefined;
  /**
   * Decides which body a manual export contains, not only which one is shown.
   */
  activeTabIndex = 0;
  /**
   * `readonly` protects the reference, not the contents. makeAutoObservable makes the set
   * observable, so that observers notice added and deleted entries.
   */
  readonly selectedIndexes = new Set<number>();
  private readonly task: ExportedTask;

  constructor(record: AiImageTask) {
    const [result, { ratio, style }] = [fieldsOf(record.result), fieldsOf(record.content)];
    this.covers = resultImageUrls(result.fengmian);
    this.images = resultImageUrls(result.chanpin);
    this.titles = visionToStringLines(result.biaoti);
    this.topics = visionToProductTopics(result.huati);
    this.bodies = parseNeirongTabs(result.neirong);
    this.task = {
      ...exportedTask('product', record),
      ratio: firstText(ratio),
      style: firstText(style),
    };
    // Must follow the assignments above, because it only covers fields that already exist.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get everything() {
    return {
      ...this.task,
      titles: this.titles,
      bodies: this.bodies.map(({ label, content }) => ({
        group: label,
        content: plainNeirongFromMarkdown(content),
      })),
      topics: this.topics,
      imageUrls: [...this.covers, ...this.images],
    };
  }

  chooseCover(index: number): void {
    this.coverIndex = index;
  }

  chooseTitle(index: number | undefined): void {
    this.selectedTitleIndex = index;
  }

  chooseBody(index: number): void {
    this.activeTabIndex = index;
  }

  toggleTopic(index: number): void {
    // delete returns true if the topic was selected, and the tap is then finished. Deselecting
    // therefore works at the limit as well, and copies nothing.
    if (this.selectedIndexes.delete(index)) return;
    // With nine topics selected, the tenth is added and copied. With ten, the set stays as it is
    // and a toast appears.
    if (this.selectedIndexes.size < MAX_TOPICS) {
      this.selectedIndexes.add(index);
      copyPicked(this.topics[index]!);
    } else showToast(`最多可选${MAX_TOPICS}个话题`, { type: 'error' });
  }

  assemblePicked() {
    // An undefined index matches no position, so the title becomes an empty string. That is an
    // error only if there are titles to choose from.
    const title = this.titles.find((_, index) => index === this.selectedTitleIndex) ?? '';
    if (this.titles.length && !title) return NO_TITLE_PICKED;
    const body = plainNeirongFromMarkdown(this.bodies[this.activeTabIndex]?.content ?? '');
    if (!body) return NO_BODY;
    // Keeps the order of the list, not that of the taps: topic 0 comes before topic 2 even if it
    // was selected later.
    const topics = this.topics.filter((_, index) => this.selectedIndexes.has(index));
    if (this.topics.length && !topics.length) return '请选择话题，或切换为「随机选择」';
    // slice gives a list with one cover, or an empty list without covers, so no undefined URL gets
    // into the export.
    const cover = this.covers.slice(this.coverIndex, this.coverIndex + 1);
    return {
      ...this.task,
      title,
      body,
      topicsLine: topics.join(' '),
      imageUrls: [...cover, ...this.images],
    };
  }

  /**
   * Has no error case: empty lists give empty texts, and exportPost rejects a post that has
   * neither title nor body. With five product images it takes one to three.
   */
  assembleAtRandom() {
    return {
      ...this.task,
      title: pickRandom(this.titles) ?? '',
      body: plainNeirongFromMarkdown(pickRandom(this.bodies)?.content ?? ''),
      topicsLine: pickSome(this.topics, MAX_PICKED).join(' '),
      imageUrls: [...pickSome(this.covers, 1), ...pickSome(this.images, MAX_PICKED)],
    };
  }
}
