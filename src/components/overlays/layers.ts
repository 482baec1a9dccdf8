import { makeAutoObservable, observableRef } from 'mobx';
import type { ReactNode } from 'react';
import { BackHandler, type NativeEventSubscription } from 'react-native';
import { single } from '@/services/single';

/** Notices (toasts, the top banner) lie above dialogs, whichever came first. */
type Kind = 'dialog' | 'notice';

let lastId = 0;

/** Something drawn above every screen. */
export class Layer {
  readonly id = ++lastId;
  /** Whether its exit animation runs. */
  isLeaving = false;
  private back?: NativeEventSubscription;

  constructor(
    readonly kind: Kind,
    public element: ReactNode,
    /** With it, the back key ends here while no other layer lies above. */
    private readonly onBack?: () => void,
    /** It could not be drawn, and is gone. */
    readonly onError = onBack,
  ) {
    makeAutoObservable<this, 'back' | 'onBack'>(this, {
      id: false,
      kind: false,
      element: observableRef,
      back: false,
      onBack: false,
      onError: false,
      takeBackKey: false,
      freeBackKey: false,
    });
  }

  draw(element: ReactNode, isLeaving = false): void {
    this.element = element;
    this.isLeaving = isLeaving;
  }

  /** The handler that subscribed last is asked first. */
  takeBackKey(): void {
    const { onBack } = this;
    this.freeBackKey();
    if (!onBack) return;
    this.back = BackHandler.addEventListener('hardwareBackPress', () => {
      onBack();
      return true;
    });
  }

  freeBackKey(): void {
    this.back?.remove();
  }
}

/** All that lies above the screens, in one order: what opened last lies on top. */
export class Layers {
  static readonly shared = single(() => new Layers());
  private open: Layer[] = [];

  constructor() {
    makeAutoObservable<this, 'open'>(this, { open: observableRef }, { autoBind: true });
  }

  /** From the lowest to the highest. */
  get drawn(): Layer[] {
    const of = (kind: Kind) => this.open.filter((layer) => layer.kind === kind);
    return [...of('dialog'), ...of('notice')];
  }

  get isAnyLeaving(): boolean {
    return this.open.some((layer) => layer.isLeaving);
  }

  /** Puts a layer on top, whether it is new or already open. */
  raise(layer: Layer): void {
    this.open = [...this.open.filter((other) => other !== layer), layer];
    layer.takeBackKey();
  }

  remove(layer: Layer): void {
    this.open = this.open.filter((other) => other !== layer);
    layer.freeBackKey();
  }
}

export function openLayer(...parameters: ConstructorParameters<typeof Layer>): Layer {
  const layer = new Layer(...parameters);
  Layers.shared().raise(layer);
  return layer;
}

export const closeLayer = (layer: Layer): void => Layers.shared().remove(layer);
