/*
 * Holds the user's settings for link extraction and saves them whenever one changes. The
 * constructor migrates old fields, loads the stored record and only then starts an autorun that
 * writes it back. The two album switches take another path: they are read from the VIP switch
 * preferences and written there by their setters. The pending autoplay is never stored.
 */
import { autorun, makeAutoObservable } from 'mobx';
import {
  getVipSwitchPreferences,
  mergeVipSwitchPreferences,
  migrateLegacySourceParseAlbumVipPreferences,
} from '@/services/features';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';

export type SourceLayout = 'tabs' | 'grid';

export interface SourceParseSettings {
  /** One page for each kind of media, or a single page with all of them. */
  sourceLayout: SourceLayout;
  autoShowClipboardModal: boolean;
  autoPlay: boolean;
  autoSniffWithFailure: boolean;
  /** False selects the quality that the server recommends. */
  autoSelectBestQuality: boolean;
  clearClipboardAfterParseSuccess: boolean;
  autoCheckWechatVideoNewAfterRefresh: boolean;
}

/**
 * The stored record is partial because it may have been written before a setting existed.
 */
declare module '@/services/storage/keys' {
  interface StoredValues {
    'source-parse-settings': Partial<SourceParseSettings> & {
      /** Written by earlier builds only. */
      videoAutoSaveAlbum?: boolean;
      imageAutoSaveAlbum?: boolean;
    };
  }
}

const storageKey = 'source-parse-settings';

const defaults: SourceParseSettings = {
  sourceLayout: 'tabs',
  autoShowClipboardModal: true,
  autoPlay: true,
  autoSniffWithFailure: true,
  autoSelectBestQuality: true,
  clearClipboardAfterParseSuccess: false,
  autoCheckWechatVideoNewAfterRefresh: false,
};

/**
 * Drives both loading and saving, so a setting added to the defaults is covered by both. The album
 * switches are left out on purpose of this list, as they are stored elsewhere.
 */
const keys = Object.keys(defaults) as (keyof SourceParseSettings)[];

export class SourceParseSettingsStore implements SourceParseSettings {
  static readonly shared = single(() => new SourceParseSettingsStore());

  readonly defaultSettings = { ...defaults, videoAutoSaveAlbum: false, imageAutoSaveAlbum: false };

  /**
   * The fields need values here, because makeAutoObservable only handles properties that exist
   * when it is called. The stored values replace them in init.
   */
  sourceLayout = defaults.sourceLayout;
  autoShowClipboardModal = defaults.autoShowClipboardModal;
  autoPlay = defaults.autoPlay;
  autoSniffWithFailure = defaults.autoSniffWithFailure;
  autoSelectBestQuality = defaults.autoSelectBestQuality;
  clearClipboardAfterParseSuccess = defaults.clearClipboardAfterParseSuccess;
  autoCheckWechatVideoNewAfterRefresh = defaults.autoCheckWechatVideoNewAfterRefresh;
  videoAutoSaveAlbum = false;
  imageAutoSaveAlbum = false;
  /** Whether the next video of a result may autoplay. Applies once. */
  pendingExtractAutoplay = false;

  constructor() {
    makeAutoObservable(this, { defaultSettings: false }, { autoBind: true });
    // Migrates first, because the first write drops the fields of earlier builds.
    migrateLegacySourceParseAlbumVipPreferences();
    // Must come before the autorun, which runs at once and would otherwise overwrite the stored
    // record with defaults.
    this.init(getStorage(storageKey) ?? {});
    // Reading each key makes the autorun depend on it, so a setter needs no saving code. A change
    // of one setting writes the whole record of seven.
    autorun(() => setStorage(storageKey, Object.fromEntries(keys.map((key) => [key, this[key]]))));
  }

  init(record: Partial<SourceParseSettings>): void {
    for (const key of keys) {
      // Only null and undefined fall back to the default. A stored autoPlay of false stays false,
      // while a missing one becomes true.
      Object.assign(this, { [key]: record[key] ?? defaults[key] });
    }
    this.pendingExtractAutoplay = false;
    const chosen = getVipSwitchPreferences();
    // Both switches are off unless the preference is exactly true, so a choice never made counts
    // as off.
    this.videoAutoSaveAlbum = chosen.source_parse_video_auto_save_album === true;
    this.imageAutoSaveAlbum = chosen.source_parse_image_auto_save_album === true;
  }

  /**
   * A new layout also drops a waiting autoplay, so it doesn't carry over into the other layout.
   */
  setSourceLayout(layout: SourceLayout): void {
    this.sourceLayout = layout;
    this.pendingExtractAutoplay = false;
  }

  setAutoShowClipboardModal(isOn: boolean): void {
    this.autoShowClipboardModal = isOn;
  }

  /**
   * Turning it on leaves the pending flag alone, and turning it off clears it.
   */
  setAutoPlay(isOn: boolean): void {
    this.autoPlay = isOn;
    if (!isOn) this.pendingExtractAutoplay = false;
  }

  setPendingExtractAutoplay(isPending: boolean): void {
    this.pendingExtractAutoplay = isPending;
  }

  setAutoSniffWithFailure(isOn: boolean): void {
    this.autoSniffWithFailure = isOn;
  }

  /**
   * Has to write the preference itself, because the autorun doesn't watch this field. The same
   * holds for the image switch.
   */
  setVideoAutoSaveAlbum(isOn: boolean): void {
    this.videoAutoSaveAlbum = isOn;
    mergeVipSwitchPreferences({ source_parse_video_auto_save_album: isOn });
  }

  setImageAutoSaveAlbum(isOn: boolean): void {
    this.imageAutoSaveAlbum = isOn;
    mergeVipSwitchPreferences({ source_parse_image_auto_save_album: isOn });
  }

  setAutoSelectBestQuality(isOn: boolean): void {
    this.autoSelectBestQuality = isOn;
  }

  setClearClipboardAfterParseSuccess(isOn: boolean): void {
    this.clearClipboardAfterParseSuccess = isOn;
  }

  setAutoCheckWechatVideoNewAfterRefresh(isOn: boolean): void {
    this.autoCheckWechatVideoNewAfterRefresh = isOn;
  }
}
