import { makeAutoObservable } from 'mobx';
import { single } from '@/services/single';

const DEFAULT_MS = 300;

export class ParagraphPauseSettingsStore {
  static readonly shared = single(() => new ParagraphPauseSettingsStore());

  settings = {
    /** Inserts a pause at each typed line break. */
    enable: false,
    /** Applies a chosen duration to all paragraphs, not only to the current one. */
    global: true,
    globalValue: DEFAULT_MS,
    currentValue: DEFAULT_MS,
    defaultValue: DEFAULT_MS,
  };

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Current duration in milliseconds. */
  get value(): number {
    return this.settings.global ? this.settings.globalValue : this.settings.currentValue;
  }

  setSetting<Key extends keyof Settings>(key: Key, value: Settings[Key]): void {
    this.settings[key] = value;
  }
}

type Settings = ParagraphPauseSettingsStore['settings'];
