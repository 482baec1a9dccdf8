/*
 * Maps module names to their types for the local phone, on top of those in `PhoneModules`. It
 * exists only for the compiler. Each entry gives `Module` the methods and, where there are any,
 * the events and constants.
 */
import type { Dialogs, DialogsEvents } from './contracts/Dialogs';
import type { RNGroMoreAd, RNGroMoreAdEvents, TestBanner } from './contracts/RNGroMoreAd';
import type { PromptWindow, RNPrompt, RNPromptEvents } from './contracts/RNPrompt';
import type { FloatBallGestures, RNQuickFloat, RNQuickFloatEvents } from './contracts/RNQuickFloat';
import type { SiteProxy } from './contracts/SiteProxy';
import type { LocalSystem, LocalSystemConstants, LocalSystemEvents } from './contracts/System';
import type { Module } from './moduleTypes';
import type { PhoneModules } from './phoneModules';

/** The modules of the local phone, which also does what a phone's system and other apps do. */
export interface LocalModules extends PhoneModules {
  Dialogs: Module<Dialogs, DialogsEvents>;
  /**
   * An intersection requires both contracts: an implementation must offer the methods of
   * `RNGroMoreAd` and of `TestBanner`.
   */
  RNGroMoreAd: Module<RNGroMoreAd & TestBanner, RNGroMoreAdEvents>;
  RNPrompt: Module<RNPrompt & PromptWindow, RNPromptEvents>;
  RNQuickFloat: Module<RNQuickFloat & FloatBallGestures, RNQuickFloatEvents>;
  SiteProxy: Module<SiteProxy>;
  System: Module<LocalSystem, LocalSystemEvents, LocalSystemConstants>;
}
