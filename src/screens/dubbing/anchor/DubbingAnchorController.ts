/*
 * Decides which voice tab is selected and which list fills it. `setup` must run when the screen
 * opens: it selects the requested or last used tab and starts reactions that follow the user, the
 * tabs and the selection, and load the matching list. `unload` stops them. The selection is an
 * index into `displayCateList`, and the tab and its voices are derived from it. A change of user
 * replaces all lists, while the cache handed to them stays the same.
 */
import { compareShallow, makeAutoObservable, observableRef, reaction } from 'mobx';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import type { AnchorListItem } from '../model/anchors';
import { DubbingController } from '../model/DubbingController';
import type { VoiceGroup } from '../model/types';
import { runOptimisticVoiceFavorite } from './favorites';
import { OwnVoiceEdits } from './OwnVoiceEdits';
import { VoiceLists } from './VoiceLists';
import { currentUser, RecentVoices, TabCache } from './voiceCaches';

/**
 * One constant object, so the selected tab keeps its identity when `displayCateList` is computed
 * again and doesn't trigger another load.
 */
const RECENT_TAB: VoiceGroup = { group_id: '__recent__', title: '最近使用', group_type: 'recent' };
/**
 * Indexing the tabs with -1 gives undefined, so `selectedCate` is undefined as well.
 */
const NO_TAB = -1;

const needsLogin = (tab: VoiceGroup | undefined): boolean =>
  ['favorite', 'clone', 'template'].includes(tab?.group_type ?? '');

/** The list of voices: its tabs, and the content of the selected one. */
export class DubbingAnchorController {
  static readonly shared = single(() => new DubbingAnchorController());

  /**
   * A position in `displayCateList`, which includes the recent tab, and not in `cateList`.
   */
  selectedCateIndex = NO_TAB;
  /** Whether selecting a voice opens the dubbing tab, instead of only going back. */
  navigateToDubbing = false;
  private readonly cache = new TabCache();
  lists = new VoiceLists(this.cache);
  /**
   * Takes a function because `lists` is replaced when the user changes. A direct reference would
   * keep editing the former user's lists.
   */
  readonly edits = new OwnVoiceEdits(() => this.lists);
  /** The requested tab, until the groups are loaded. */
  private pendingCateType: string | undefined = undefined;
  private stops: (() => void)[] = [];

  /**
   * Binding is required: `unload`, `renewLists` and `mayShow` are passed around as bare functions.
   * `lists` is observed by reference, so replacing it triggers the reactions.
   */
  constructor() {
    makeAutoObservable<this, 'stops'>(
      this,
      { lists: observableRef, stops: false },
      { autoBind: true },
    );
  }

  get cateList(): VoiceGroup[] | undefined {
    return DubbingController.shared().config?.voice_group_list;
  }

  /** Inserts the tab of recent voices after the popular ones. */
  get displayCateList(): VoiceGroup[] {
    const groups = this.cateList ?? [];
    // With the popular group at index 1, `at` is 2 and the recent tab comes third. Without such a
    // group, -1 is raised to 0 and the recent tab comes second, or first if there are no groups
    // yet.
    const at =
      Math.max(
        0,
        groups.findIndex(({ title }) => title?.includes('热门')),
      ) + 1;
    return [...groups.slice(0, at), RECENT_TAB, ...groups.slice(at)];
  }

  get selectedCate(): VoiceGroup | undefined {
    // After a logout the index can still point to a tab that needs a login. That tab then counts
    // as not selected, which makes the sync choose another.
    const tab = this.displayCateList[this.selectedCateIndex];
    return this.mayShow(tab) ? tab : undefined;
  }

  /** The voices of the selected tab. */
  get anchorList(): readonly AnchorListItem[] {
    const type = this.selectedCate?.group_type;
    if (type === 'recent') return RecentVoices.shared().items;
    const items = this.lists.cardsOf(this.selectedCate)?.items ?? [];
    // Only hides a removed favourite, so that it returns to the same position if the request fails.
    return type === 'favorite' ? items.filter(({ is_favorite }) => is_favorite !== false) : items;
  }

  /**
   * `unload` has to come first, because it resets the flag and the selection that are set next. A
   * stored index of 3 selects nothing while only the recent tab exists, and takes effect once
   * enough groups are loaded. The loading reaction builds a new array on every run, so it needs
   * the shallow comparison to skip runs in which neither tab nor lists changed.
   */
  setup(cateType?: string, navigateToDubbing = false): void {
    this.unload();
    this.navigateToDubbing = navigateToDubbing;
    this.renewLists();
    if (cateType) this.setCateType(cateType);
    else this.setSelectedCateIndex(getStorage('tab-dubbing-anchor') ?? 0);
    this.syncSelectedCateIndexWithTabs();
    this.stops = [
      reaction(currentUser, this.renewLists),
      reaction(() => [this.displayCateList, currentUser()], this.syncSelectedCateIndexWithTabs),
      reaction(
        () => [this.selectedCate, this.lists],
        () => void this.lists.of(this.selectedCate)?.load(),
        { fireImmediately: true, equals: compareShallow },
      ),
    ];
    // Loads the groups, because this screen can be opened before the dubbing tab.
    if (!this.cateList?.length) void DubbingController.shared().getConfig();
  }

  /**
   * `splice(0)` empties the array while returning its functions, so a second call finds nothing
   * left to stop.
   */
  unload(): void {
    for (const stop of this.stops.splice(0)) stop();
    this.navigateToDubbing = false;
    this.pendingCateType = undefined;
    this.selectedCateIndex = NO_TAB;
    this.edits.closeSheets();
  }

  /**
   * A refused login leaves the selection, the pending type and the stored index as they were.
   */
  setSelectedCateIndex(index: number): void {
    if (needsLogin(this.displayCateList[index]) && !UserStore.shared().checkLogin()) return;
    this.pendingCateType = undefined;
    this.selectedCateIndex = index;
    setStorage('tab-dubbing-anchor', index);
  }

  /**
   * A type without a tab is remembered, and the sync tries it again when the tabs change.
   */
  setCateType(type: string): void {
    const index = this.displayCateList.findIndex(({ group_type }) => group_type === type);
    this.pendingCateType = index < 0 ? type : undefined;
    if (index >= 0) this.setSelectedCateIndex(index);
  }

  /**
   * `cardsOf` has no list for the recent tab, so the change is then applied to the recent voices
   * themselves.
   */
  didFavoriteButtonClicked(entry: AnchorListItem): Promise<void> {
    const list = this.lists.cardsOf(this.selectedCate) ?? RecentVoices.shared();
    return runOptimisticVoiceFavorite(entry, list);
  }

  /** Selects a tab as soon as there are groups. */
  private syncSelectedCateIndexWithTabs(): void {
    // A successful retry clears the pending type. If the type is still pending, the next line
    // leaves the selection alone.
    if (this.pendingCateType) this.setCateType(this.pendingCateType);
    if (this.pendingCateType || this.selectedCate || !this.cateList?.length) return;
    // Reached when the selected tab is missing or needs a login. The recent tab needs none, so the
    // search always finds an index.
    this.setSelectedCateIndex(this.displayCateList.findIndex(this.mayShow));
  }

  private mayShow(tab: VoiceGroup | undefined): boolean {
    return !needsLogin(tab) || UserStore.shared().isLogin;
  }

  /**
   * Responses still on their way for the former user end up in the discarded lists and not in the
   * new ones.
   */
  private renewLists(): void {
    this.lists = new VoiceLists(this.cache);
  }
}
