/*
 * Keeps the download types and the visibility behaviour in three places: observable fields,
 * storage and the native module. Loading asks the module first and falls back to storage, and the
 * values are normalized before they are kept. Changes by the user update the field and storage
 * first and are then sent to the module, so the class also works without one.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import {
  DEFAULT_BEHAVIOR,
  DEFAULT_DOWNLOAD_TYPES,
  type QuickFloatBehaviorConfig,
  type QuickFloatDownloadTypes,
  type RNQuickFloat,
} from '@/platform/contracts/RNQuickFloat';
import type { Module } from '@/platform/moduleTypes';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { getStorage, setStorage } from '@/services/storage';
import {
  behaviorConfigFromUnknown,
  normalizeDownloadTypes,
  type Time,
  type TimeTarget,
} from './settings';

const TYPES_KEY = 'quick-float-download-types';
const BEHAVIOR_KEY = 'quick-float-behavior-config';

/**
 * What the ball downloads, and when it is visible. The phone's settings take precedence over the
 * stored ones.
 */
export class BallSettings {
  types = DEFAULT_DOWNLOAD_TYPES;
  behavior = DEFAULT_BEHAVIOR;

  constructor(private readonly native?: Module<RNQuickFloat>) {
    // The two objects are observed by reference, so a change is noticed only when the whole object
    // is replaced, not when a field is edited in place.
    makeAutoObservable<this, 'native'>(
      this,
      { native: false, types: observableRef, behavior: observableRef },
      { autoBind: true },
    );
  }

  async loadTypes(): Promise<void> {
    // A missing module, a missing method and a rejected call all end as undefined here. The stored
    // types are then used and also sent to the module.
    const known = await this.native?.getDownloadTypeConfig?.().catch(() => undefined);
    if (known) this.keepTypes(normalizeDownloadTypes(known));
    else this.saveTypes(normalizeDownloadTypes(getStorage(TYPES_KEY)));
  }

  async loadBehavior(): Promise<void> {
    const known = await this.native?.getBehaviorConfig?.().catch(() => undefined);
    // Only undefined leads to storage. A null from the module gives a null result, and the current
    // behaviour stays.
    const behavior = behaviorConfigFromUnknown(
      known === undefined ? getStorage(BEHAVIOR_KEY) : known,
    );
    if (behavior) this.keepBehavior(behavior);
  }

  toggleType(type: keyof QuickFloatDownloadTypes): void {
    // With only images on, toggling images would leave three times false, so the change is refused
    // with a message.
    const types = { ...this.types, [type]: !this.types[type] };
    if (Object.values(types).includes(true)) this.saveTypes(types);
    else showToast('下载类型至少保留一项');
  }

  change(fields: Partial<QuickFloatBehaviorConfig>): void {
    // Must come before the next line, which sends the merged behaviour from the field.
    this.keepBehavior({ ...this.behavior, ...fields });
    quietly(this.native?.setBehaviorConfig?.(this.behavior));
  }

  toggleWeekday(day: number): void {
    const days = this.behavior.dndWeekdays;
    // The default sort compares text, which is right for the single digits 1 to 7. Adding 2 to [1,
    // 3] gives [1, 2, 3]; removing the last day gives an empty list, which is ignored.
    const next = days.includes(day) ? days.filter((other) => other !== day) : [...days, day].sort();
    if (next.length) this.change({ dndWeekdays: next });
  }

  setTime(target: TimeTarget, { hour, minute }: Time): void {
    // The target is part of the field names: 'ExcludeEnd' sets dndExcludeEndHour and
    // dndExcludeEndMinute in one change.
    this.change({ [`dnd${target}Hour`]: hour, [`dnd${target}Minute`]: minute });
  }

  private saveTypes(types: QuickFloatDownloadTypes): void {
    this.keepTypes(types);
    // The contract's config has a field for audio that the page doesn't offer, so it is sent as
    // false.
    quietly(this.native?.setDownloadTypeConfig?.({ ...types, audio: false }));
  }

  private keepTypes(types: QuickFloatDownloadTypes): void {
    this.types = types;
    setStorage(TYPES_KEY, types);
  }

  private keepBehavior(behavior: QuickFloatBehaviorConfig): void {
    this.behavior = behavior;
    setStorage(BEHAVIOR_KEY, behavior);
  }
}
