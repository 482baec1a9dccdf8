/*
 * The help center's tabs and the questions of the selected one are loaded here in sequence. Setup,
 * retry and a tab change all go through init, which discards the current questions and loads
 * again; the getters derive what the screen shows from that one remote value.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import {
  fetchHelpCenterQuestionList,
  fetchHelpCenterTab,
  type HelpCenterQuestion,
  type HelpCenterTab,
} from './api';

export class HelpCenterController {
  static readonly shared = single(() => new HelpCenterController());

  tabs: HelpCenterTab[] = [];
  selectedTabIndex = 0;
  /** Those of the selected tab. */
  private readonly questions = new RemoteValue({ fetch: () => this.fetchQuestions() });

  constructor() {
    makeAutoObservable(this, { tabs: observableRef }, { autoBind: true });
  }

  get loading(): boolean {
    // Also true before setup and after unload, when there is neither a value nor a failure.
    return !this.questions.value && !this.hasFailed;
  }

  get hasFailed(): boolean {
    return this.questions.hasFailed;
  }

  get questionList(): HelpCenterQuestion[] {
    return this.questions.value ?? [];
  }

  setup(): void {
    void this.init();
  }

  unload(): void {
    this.questions.reset();
    this.tabs = [];
    this.selectedTabIndex = 0;
  }

  /** Loads what is missing: the tabs, then the questions of the selected tab. Never rejects. */
  init(): Promise<void> {
    this.questions.reset();
    return this.questions.load();
  }

  setSelectedTabIndex(index: number): void {
    if (index === this.selectedTabIndex) return;
    this.selectedTabIndex = index;
    void this.init();
  }

  private async fetchQuestions(): Promise<HelpCenterQuestion[]> {
    // Tabs are kept between loads, so a retry after failed questions requests only the questions.
    // Without any tab the list is empty.
    if (!this.tabs.length) this.setTabs(await fetchHelpCenterTab());
    const tab = this.tabs[this.selectedTabIndex];
    return tab ? fetchHelpCenterQuestionList(tab.cid) : [];
  }

  private setTabs(tabs: HelpCenterTab[]): void {
    this.tabs = tabs;
  }
}
