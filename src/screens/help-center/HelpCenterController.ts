import { makeAutoObservable, observableRef } from 'mobx';
import { type IsLatest, latest } from '@/services/latest';
import { single } from '@/services/single';
import {
  fetchHelpCenterQuestionList,
  fetchHelpCenterTab,
  type HelpCenterQuestion,
  type HelpCenterTab,
} from './api';

export class HelpCenterController {
  static readonly shared = single(() => new HelpCenterController());

  loading = true;
  hasFailed = false;
  tabs: HelpCenterTab[] = [];
  selectedTabIndex = 0;
  questionList: HelpCenterQuestion[] = [];
  private readonly requests = latest();

  constructor() {
    makeAutoObservable<this, 'requests'>(
      this,
      { tabs: observableRef, questionList: observableRef, requests: false },
      { autoBind: true },
    );
  }

  setup(): void {
    void this.init();
  }

  unload(): void {
    this.begin();
    this.tabs = [];
    this.selectedTabIndex = 0;
  }

  /** Loads what is missing: the tabs, then the questions of the selected tab. Never rejects. */
  async init(): Promise<void> {
    const isLatest = this.begin();
    try {
      if (!this.tabs.length) await this.getTab(isLatest);
      if (isLatest()) await this.getQuestions(isLatest);
    } catch {
      if (isLatest()) this.finish(undefined);
    }
  }

  setSelectedTabIndex(index: number): void {
    if (index === this.selectedTabIndex) return;
    this.selectedTabIndex = index;
    void this.init();
  }

  private async getTab(isLatest: IsLatest): Promise<void> {
    const tabs = await fetchHelpCenterTab();
    if (isLatest()) this.setTabs(tabs);
  }

  private async getQuestions(isLatest: IsLatest): Promise<void> {
    const tab = this.tabs[this.selectedTabIndex];
    const questions = tab ? await fetchHelpCenterQuestionList(tab.cid) : [];
    if (isLatest()) this.finish(questions);
  }

  private setTabs(tabs: HelpCenterTab[]): void {
    this.tabs = tabs;
  }

  private begin() {
    this.loading = true;
    this.hasFailed = false;
    this.questionList = [];
    return this.requests.begin();
  }

  private finish(questions: HelpCenterQuestion[] | undefined): void {
    this.loading = false;
    this.hasFailed = !questions;
    this.questionList = questions ?? [];
  }
}
