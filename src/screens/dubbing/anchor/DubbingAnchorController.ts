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

const RECENT_TAB: VoiceGroup = { group_id: '__recent__', title: '最近使用', group_type: 'recent' };
const NO_TAB = -1;

const needsLogin = (tab: VoiceGroup | undefined): boolean =>
  ['favorite', 'clone', 'template'].includes(tab?.group_type ?? '');

/** The voice list: its tabs, and what the selected one shows. */
export class DubbingAnchorController {
  static readonly shared = single(() => new DubbingAnchorController());

  selectedCateIndex = NO_TAB;
  /** After a choice: to the Dubbing tab, or back to whichever tab was showing. */
  navigateToDubbing = false;
  private readonly cache = new TabCache();
  lists = new VoiceLists(this.cache);
  readonly edits = new OwnVoiceEdits(() => this.lists);
  /** Asked for before there was such a tab. */
  private pendingCateType: string | undefined = undefined;
  private stops: (() => void)[] = [];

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

  /** The recent voices follow the popular ones. */
  get displayCateList(): VoiceGroup[] {
    const groups = this.cateList ?? [];
    const at =
      Math.max(
        0,
        groups.findIndex(({ title }) => title?.includes('热门')),
      ) + 1;
    return [...groups.slice(0, at), RECENT_TAB, ...groups.slice(at)];
  }

  get selectedCate(): VoiceGroup | undefined {
    const tab = this.displayCateList[this.selectedCateIndex];
    return this.mayShow(tab) ? tab : undefined;
  }

  /** The cards of the selected tab. */
  get anchorList(): readonly AnchorListItem[] {
    const type = this.selectedCate?.group_type;
    if (type === 'recent') return RecentVoices.shared().items;
    const items = this.lists.cardsOf(this.selectedCate)?.items ?? [];
    // A voice that lost its star is only hidden: after a failure it is back at its place.
    return type === 'favorite' ? items.filter(({ is_favorite }) => is_favorite !== false) : items;
  }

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
    // Home leads here also before the Dubbing tab has ever shown.
    if (!this.cateList?.length) void DubbingController.shared().getConfig();
  }

  unload(): void {
    for (const stop of this.stops.splice(0)) stop();
    this.navigateToDubbing = false;
    this.pendingCateType = undefined;
    this.selectedCateIndex = NO_TAB;
    this.edits.closeSheets();
  }

  setSelectedCateIndex(index: number): void {
    if (needsLogin(this.displayCateList[index]) && !UserStore.shared().checkLogin()) return;
    this.pendingCateType = undefined;
    this.selectedCateIndex = index;
    setStorage('tab-dubbing-anchor', index);
  }

  setCateType(type: string): void {
    const index = this.displayCateList.findIndex(({ group_type }) => group_type === type);
    this.pendingCateType = index < 0 ? type : undefined;
    if (index >= 0) this.setSelectedCateIndex(index);
  }

  didFavoriteButtonClicked(entry: AnchorListItem): Promise<void> {
    const list = this.lists.cardsOf(this.selectedCate) ?? RecentVoices.shared();
    return runOptimisticVoiceFavorite(entry, list);
  }

  /** Once there are groups, some tab shows. */
  private syncSelectedCateIndexWithTabs(): void {
    if (this.pendingCateType) this.setCateType(this.pendingCateType);
    if (this.pendingCateType || this.selectedCate || !this.cateList?.length) return;
    this.setSelectedCateIndex(this.displayCateList.findIndex(this.mayShow));
  }

  private mayShow(tab: VoiceGroup | undefined): boolean {
    return !needsLogin(tab) || UserStore.shared().isLogin;
  }

  private renewLists(): void {
    this.lists = new VoiceLists(this.cache);
  }
}
