/*
 * Holds what the screen and its dialogs observe: the remote configuration, the user's choices and
 * the state of one extraction at a time. Tabs, languages and tips are derived from the
 * configuration on reading, so they follow when it is replaced. An extraction passes from
 * setStarting through beginParsing, with its steps and progress, to endParsing. The signal from
 * beginParsing is the link back to the running code, which has to check it before it touches this
 * state again.
 */
import { makeAutoObservable } from 'mobx';
import { clamp } from '@/services/clamp';
import { getVipSwitchPreferences, mergeVipSwitchPreferences } from '@/services/features';
import { prefetchImages } from '@/services/imagePrefetch';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import { cacheAt, getStorage, setStorage } from '@/services/storage';
import { fetchTextParseConfig } from '../model/api';
import { openTabs, type TextParseConfig } from '../model/configuration';

type ParsingStep = 'converting' | 'uploading' | 'creating' | 'querying';

const prefetchTextParseConfigImages = (config: TextParseConfig): void =>
  prefetchImages(
    openTabs(config).flatMap((tab) => [tab.tab_active_image, tab.tab_normal_image, tab.tab_tag]),
  );

/** Config and settings of the tab, and the running extraction that its progress dialog shows. */
export class TextParseController {
  static readonly shared = single(() => new TextParseController());

  isLangSelectModalVisible = false;
  selectedLangIndex = 0;
  isSubtitle = getVipSwitchPreferences().text_parse_subtitle ?? false;
  isSpeakerSeparate = getVipSwitchPreferences().text_parse_speaker_separate ?? false;

  /** Set from the tap until the dialog is visible. */
  isStarting = false;
  isParsing = false;
  /** For a picture, which has no record, so the dialog cannot be left. */
  parsingWithoutHistory = false;
  parsingStep: ParsingStep | null = null;
  parsingProgress = 0;
  parsingError: string | null = null;

  readonly configuration = new RemoteValue({
    cache: cacheAt('text-parse-config'),
    fetch: fetchTextParseConfig,
    // Judged by the tabs that can be shown, so a configuration with nothing but closed tabs counts
    // as having no content.
    hasContent: (config) => openTabs(config).length > 0,
    onLoad: prefetchTextParseConfigImages,
  });
  private chosenTabIndex = getStorage('tab-text-parse') ?? 0;
  private run: AbortController | undefined = undefined;

  constructor() {
    // `configuration` and `run` stay plain fields, as neither is to be wrapped by this object. The
    // methods are bound, so they can be handed over as bare callbacks, as uploadWithProgress does
    // with setParsingProgress.
    makeAutoObservable<this, 'run'>(this, { configuration: false, run: false }, { autoBind: true });
  }

  get config() {
    return this.configuration.value;
  }

  get tabs() {
    return openTabs(this.config);
  }

  get tipConfigList() {
    return this.config?.tip_tool_list ?? [];
  }

  get langList() {
    return this.config?.source_lan_list ?? [];
  }

  /** The server may have disabled the selected tab. */
  get activeTabIndex(): number {
    // With a stored index of 3 and two open tabs the lookup finds nothing, and the first tab is
    // used. The stored choice itself is kept, so it applies again when the list is long enough.
    return this.tabs[this.chosenTabIndex] ? this.chosenTabIndex : 0;
  }

  get activeTab() {
    // Undefined while no tab is open, since index 0 of an empty list holds nothing.
    return this.tabs.at(this.activeTabIndex);
  }

  get selectedLang() {
    return this.langList.at(this.selectedLangIndex);
  }

  get isBusy(): boolean {
    return this.isStarting || this.isParsing;
  }

  /** Never rejects. A failure keeps the current configuration. */
  getConfig(): Promise<void> {
    return this.configuration.load();
  }

  setActiveTabIndex(index: number): void {
    this.chosenTabIndex = index;
    setStorage('tab-text-parse', index);
  }

  switchToTabByToolId(toolId: string): void {
    // For example, 'text_parse_float_to_text' becomes 'float_to_text'. If no open tab has that
    // type, the selection stays as it is.
    const type = toolId.replace('text_parse_', '');
    const index = this.tabs.findIndex((tab) => tab.tab_type === type);
    if (index >= 0) this.setActiveTabIndex(index);
  }

  setLangSelectModalVisible(isVisible: boolean): void {
    this.isLangSelectModalVisible = isVisible;
  }

  setSelectedLangIndex(index: number): void {
    this.selectedLangIndex = index;
  }

  setSubtitle(isOn: boolean): void {
    this.isSubtitle = isOn;
    mergeVipSwitchPreferences({ text_parse_subtitle: isOn });
  }

  setSpeakerSeparate(isOn: boolean): void {
    this.isSpeakerSeparate = isOn;
    mergeVipSwitchPreferences({ text_parse_speaker_separate: isOn });
  }

  setStarting(isStarting: boolean): void {
    this.isStarting = isStarting;
  }

  /** Opens the dialog. Returns a signal that is aborted when it closes. */
  beginParsing({ withoutHistory = false } = {}): AbortSignal {
    // Aborts the previous run and clears its error first, so that two runs don't share the dialog.
    // All changes here form one action: observers don't see isBusy drop between isStarting and
    // isParsing.
    this.endParsing();
    this.run = new AbortController();
    this.isStarting = false;
    this.isParsing = true;
    this.parsingWithoutHistory = withoutHistory;
    return this.run.signal;
  }

  endParsing(): void {
    // The controller stays in `run` after the abort. Aborting it again has no effect, so this
    // method can be called repeatedly or without a run.
    this.run?.abort();
    this.isParsing = false;
    this.parsingWithoutHistory = false;
    this.parsingError = null;
    this.setParsingStep(null);
  }

  setParsingStep(step: ParsingStep | null): void {
    this.parsingStep = step;
    // Each step counts from 0, so the percentage of an upload doesn't linger in the next step.
    this.parsingProgress = 0;
  }

  setParsingProgress(percent: number): void {
    // Rounded first, then limited: 45.6 gives 46, 101.2 gives 100 and -3 gives 0.
    this.parsingProgress = clamp(Math.round(percent), 0, 100);
  }

  /** Replaces the progress dialog with the failure dialog. */
  setParsingError(message: string): void {
    // isParsing stays true, so runExtraction refuses a new run until endParsing closes the dialog.
    this.parsingError = message;
  }
}
