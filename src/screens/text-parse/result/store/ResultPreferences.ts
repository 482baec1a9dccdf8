import { makeAutoObservable } from 'mobx';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { speedLevelList } from './options';

/** Which language of the translation: the source or the target. */
export type LanguageSide = 'form' | 'to';

/** What is chosen on one result holds for the next; the footer's state also outlasts the app. */
export class ResultPreferences {
  static readonly shared = single(() => new ResultPreferences());

  footerExpanded = getStorage('text-parse-result-footer-expanded') ?? true;
  speedIndex = 2;
  fontSize = 16;
  /** Empty: the server detects it. */
  formLanguage = '';
  toLanguage = 'en';

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get speed() {
    return speedLevelList[this.speedIndex]!;
  }

  toggleFooterExpanded(): void {
    this.footerExpanded = !this.footerExpanded;
    setStorage('text-parse-result-footer-expanded', this.footerExpanded);
  }

  setSpeedIndex(index: number): void {
    this.speedIndex = index;
  }

  setFontSize(size: number): void {
    this.fontSize = size;
  }

  setLanguage(side: LanguageSide, value: string): void {
    this[`${side}Language`] = value;
  }
}
