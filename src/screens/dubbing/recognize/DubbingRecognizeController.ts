/*
 * Keeps the inputs, page settings and result lists of the voice search in one shared MobX store.
 * Both searches go through `find`, which lets a result in only while its run is still the latest,
 * and `takeResult` then replaces the three lists together. `patch` changes single entries in those
 * lists. An account change drops the current run and empties the lists; the inputs have their own
 * account hook.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { getFileName } from '@/media';
import { documentPickerAudioTypes, type MediaAsset, pickSingleDocument } from '@/media/picker';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { runOptimisticVoiceFavorite } from '../anchor/favorites';
import { type AnchorListItem, withVoice } from '../model/anchors';
import {
  aiSearchAnchors,
  fetchVoiceprintPageConfig,
  type RecognizeResult,
  recognizeVoiceprint,
  type VoiceprintPageConfig,
} from './api';
import { DEFAULT_EXAMPLE_LINKS, hostedPicture } from './pageDefaults';
import { isCommonVideo, uploadSound } from './uploadSound';

export const InputType = { link: 0, file: 1 } as const;

/**
 * Applies one change to all three lists and fills in missing ones. The result therefore has three
 * arrays even for `undefined`, and readers can use `length` without a check.
 */
const mapLists = (
  result: RecognizeResult | undefined,
  change: (entries: AnchorListItem[]) => AnchorListItem[],
): Required<RecognizeResult> => ({
  matched_voice_list: change(result?.matched_voice_list ?? []),
  near_voice_list: change(result?.near_voice_list ?? []),
  recommend_voice_list: change(result?.recommend_voice_list ?? []),
});

/**
 * Finds voices similar to the speaker in a link or file, or by a description. The inputs are kept
 * after leaving the screen.
 */
export class DubbingRecognizeController {
  static readonly shared = single(() => new DubbingRecognizeController());

  /** 0 is the voiceprint tab, 1 the search by description. */
  tabIndex = 0;
  inputType: number = InputType.link;
  linkValue = '';
  mediaUri = '';
  mediaFileName = '';
  scriptValue = '';
  industryValue = '';
  pageConfig: VoiceprintPageConfig | undefined = undefined;
  recognizeResult = mapLists(undefined, withVoice);
  private readonly runs = latest();

  constructor() {
    // This must come before the hooks below: `autoBind` makes `this.forgetResult` and
    // `this.forgetInput` usable as bare callbacks. The two `observableRef` fields react to
    // replacement only, not to changes inside them.
    makeAutoObservable<this, 'runs'>(
      this,
      { pageConfig: observableRef, recognizeResult: observableRef, runs: false },
      { autoBind: true },
    );
    onLifecycle('accountChanged', this.forgetResult);
    forgetInputWithAccount(
      () => [this.linkValue, this.mediaUri, this.scriptValue, this.industryValue],
      this.forgetInput,
    );
  }

  get exampleLinks(): string[] {
    // `??` keeps an empty list from the server; the defaults apply only when no list is given.
    return this.pageConfig?.voiceprint?.example_links ?? DEFAULT_EXAMPLE_LINKS;
  }

  picturesOf(page: keyof VoiceprintPageConfig) {
    // Each picture falls back on its own, also when its URL is empty. For `ai_search` the top
    // fallback is `ai_search_top.png`.
    const given = this.pageConfig?.[page];
    return {
      top: given?.top_image_url || hostedPicture(`${page}_top.png`),
      bottom: given?.bottom_image_url || hostedPicture(`${page}_bottom.png`),
    };
  }

  /** Error message if the input of the voiceprint tab is empty. */
  get missingInput(): string | undefined {
    // Checks only the input type in use, so a link left over from before does not satisfy the file
    // input. A link of nothing but spaces counts as missing.
    if (this.inputType === InputType.file) return this.mediaUri ? undefined : '请选择音视频文件';
    return this.linkValue.trim() ? undefined : '请粘贴短视频链接';
  }

  get missingScript(): string | undefined {
    return this.scriptValue.trim() ? undefined : '请输入脚本寻找合适的主播';
  }

  setTabIndex(index: number): void {
    this.tabIndex = index;
  }

  setInputType(type: number): void {
    this.inputType = type;
  }

  setLinkValue(text: string): void {
    this.linkValue = text;
  }

  /**
   * Omitting the name clears it, so `setMediaUri('')` removes the file and its name together.
   */
  setMediaUri(uri: string, fileName = ''): void {
    this.mediaUri = uri;
    this.mediaFileName = fileName;
  }

  setScriptValue(text: string): void {
    this.scriptValue = text;
  }

  setIndustryValue(text: string): void {
    this.industryValue = text;
  }

  async loadPageConfig(): Promise<void> {
    // A failed request becomes `undefined`, which leaves the earlier settings, or the defaults, in
    // use.
    const config = await fetchVoiceprintPageConfig().catch(() => undefined);
    // Code after an `await` is no longer inside the method's action, so the write needs its own.
    runInAction(() => {
      this.pageConfig = config ?? this.pageConfig;
    });
  }

  /** The album only offers videos, but their names may lack the right extension. */
  handleAlbumSelect([asset]: MediaAsset[]): void {
    // An empty selection leaves the earlier file in place.
    if (!asset) return;
    const name = asset.filename || getFileName(asset.uri);
    this.setMediaUri(asset.uri, isCommonVideo(name) ? name : 'album_video.mp4');
  }

  async pickFromDocument(): Promise<void> {
    try {
      const picked = await pickSingleDocument({ type: [...documentPickerAudioTypes, 'video/*'] });
      if (picked) this.setMediaUri(picked.uri, picked.name);
    } catch (error) {
      reportFailure(error, '无法读取所选文件');
    }
  }

  recognize(): Promise<void> {
    // The inputs are read once at the start, so edits made during an upload do not affect this
    // run. A file is uploaded first, and what `uploadSound` returns takes the place of the link.
    const { inputType, linkValue, mediaUri, mediaFileName } = this;
    return this.find(async () =>
      recognizeVoiceprint(
        inputType === InputType.link ? linkValue : await uploadSound(mediaUri, mediaFileName),
      ),
    );
  }

  searchAnchors(): Promise<void> {
    return this.find(() =>
      aiSearchAnchors({ voice_demand: this.scriptValue, industry_type: this.industryValue }),
    );
  }

  toggleFavorite(entry: AnchorListItem): Promise<void> {
    return runOptimisticVoiceFavorite(entry, this);
  }

  patch(matches: (entry: AnchorListItem) => boolean, changes: Partial<AnchorListItem>): void {
    // Builds new lists and new matching entries, because a change inside the old ones would not
    // reach observers. A voice that appears in two lists is updated in both.
    this.recognizeResult = mapLists(this.recognizeResult, (entries) =>
      entries.map((entry) => (matches(entry) ? { ...entry, ...changes } : entry)),
    );
  }

  /**
   * If run A is still waiting when run B begins, A's late answer is discarded. A rejected `ask`
   * leaves the lists untouched and passes the error to the caller.
   */
  private async find(ask: () => Promise<RecognizeResult | undefined>): Promise<void> {
    const isLatest = this.runs.begin();
    const result = await ask();
    if (isLatest()) this.takeResult(result);
  }

  private takeResult(result: RecognizeResult | undefined): void {
    this.recognizeResult = mapLists(result, withVoice);
  }

  private forgetInput(): void {
    this.linkValue = '';
    this.mediaUri = '';
    this.mediaFileName = '';
    this.scriptValue = '';
    this.industryValue = '';
  }

  private forgetResult(): void {
    // Dropping the run comes with clearing the lists, so that an answer still on its way cannot
    // fill them again for the next account.
    this.runs.drop();
    this.takeResult(undefined);
  }
}
