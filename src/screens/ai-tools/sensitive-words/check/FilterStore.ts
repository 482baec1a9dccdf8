/*
 * Holds the filter options for the check and the user's choice among them. Loading normalises the
 * options and applies the first of each list. After that, choices collect in pending while the
 * sheet is open and reach applied on confirmation, so a check, which reads keys, never sees a
 * half-made selection.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { AppConfig } from '@/services/AppConfig';
import {
  FILTERS,
  type Filter,
  type FilterKeys,
  fetchSensitiveWordConfig,
  type SensitiveWordConfig,
  type SensitiveWordOption,
} from '../api';

type Selection = Partial<Record<Filter, SensitiveWordOption>>;

const DEFAULT_OPTION_ICON = `${AppConfig.ImageCdnUrl}/tamble/imgs/sourceparse/douyin.png`;

function normalizeSensitiveWordOption(option: SensitiveWordOption): SensitiveWordOption {
  // The icon may arrive under either spelling. An empty string in the first one still wins, as ??
  // skips just null and undefined, and then ends in the default icon.
  const given = option.icon ?? option.Icon;
  // Cuts everything from the first # on, and turns a value that is not a string into an empty one.
  const icon = typeof given === 'string' ? given.split('#')[0]!.trim() : '';
  return { ...option, icon: icon.startsWith('http') ? icon : DEFAULT_OPTION_ICON };
}

/**
 * Rebuilds the config with just the filter lists. A missing list becomes an empty one, and other
 * fields are dropped.
 */
const normalizeSensitiveWordConfig = (config: SensitiveWordConfig): SensitiveWordConfig =>
  Object.fromEntries(
    FILTERS.map((filter) => `${filter}_options` as const).map((list) => [
      list,
      (config[list] ?? []).map(normalizeSensitiveWordOption),
    ]),
  );

/** The word library, platform and industry for the check, and the sheet to select them. */
export class FilterStore {
  config: SensitiveWordConfig | undefined = undefined;
  /**
   * True from the start, so the sheet shows a spinner and not a failure before the first load.
   */
  isLoading = true;
  /** The filter whose sheet is open. */
  openFilter: Filter | undefined = undefined;
  applied: Selection = {};
  pending: Selection = {};

  constructor() {
    // Held by reference, so a pending option is the same object as in config, which the sheet
    // relies on when it compares with ===. Changes must replace these objects, since mutating them
    // notifies nobody.
    const refs = { config: observableRef, applied: observableRef, pending: observableRef };
    makeAutoObservable(this, refs, { autoBind: true });
  }

  /**
   * An unset filter is sent as an empty string.
   */
  get keys(): FilterKeys {
    const { library, platform, industry } = this.applied;
    return {
      library: library?.key ?? '',
      platform: platform?.key ?? '',
      industry: industry?.key ?? '',
    };
  }

  async loadConfig(): Promise<void> {
    this.isLoading = true;
    const answer = await fetchSensitiveWordConfig().catch(() => undefined);
    runInAction(() => {
      this.config = answer && normalizeSensitiveWordConfig(answer);
      this.isLoading = false;
      // Needs the config set above, because it picks the first options from it. After a failed
      // load each filter becomes undefined.
      this.handleReset();
      this.applied = this.pending;
    });
  }

  toggle(filter: Filter): void {
    // Starts again from the applied choice, which discards whatever was left unconfirmed.
    this.pending = this.applied;
    this.openFilter = this.openFilter === filter ? undefined : filter;
  }

  close(): void {
    this.openFilter = undefined;
  }

  select(filter: Filter, option: SensitiveWordOption): void {
    this.pending = { ...this.pending, [filter]: option };
  }

  /**
   * Affects pending alone, so a reset in the sheet still has to be confirmed.
   */
  handleReset(): void {
    this.pending = Object.fromEntries(
      FILTERS.map((filter) => [filter, this.config?.[`${filter}_options`]?.[0]]),
    );
  }

  handleConfirm(): void {
    this.applied = this.pending;
    this.close();
  }
}
