import { makeAutoObservable } from 'mobx';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { speedLevelList } from './options';

/** The source ("form") or the target language of the translation. */
export type LanguageSide = 'form' | 'to';

/** Settings that apply to all results. The footer's state is also stored. */
export class ResultPreferences {
  static readonly shared = single(() => new ResultPreferences());

  footerExpanded = getStorage('text-parse-result-footer-expanded') ?? true;
  speedIndex = 2;
  fontSize = 16;
  /** If empty, the server detects the language. */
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
