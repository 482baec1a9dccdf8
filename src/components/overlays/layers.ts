import { makeAutoObservable, observableRef } from 'mobx';
import type { ReactNode } from 'react';
import { BackHandler, type NativeEventSubscription } from 'react-native';
import { single } from '@/services/single';

/** Notices (toasts and banners) are always above dialogs. */
type Kind = 'dialog' | 'notice';

let lastId = 0;

/** An element rendered above all screens. */
export class Layer {
  readonly id = ++lastId;
  /** True during the exit animation. */
  isLeaving = false;
  private back?: NativeEventSubscription;

  constructor(
    readonly kind: Kind,
    public element: ReactNode,
    /** Called for the back key while this is the top layer that handles it. */
    private readonly onBack?: () => void,
    /** Called when rendering the element failed; the layer is closed by then. */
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

  /** Subscribes again, because the latest subscriber is called first. */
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

/** The open layers; the latest one is on top. */
export class Layers {
  static readonly shared = single(() => new Layers());
  private open: Layer[] = [];

  constructor() {
    makeAutoObservable<this, 'open'>(this, { open: observableRef }, { autoBind: true });
  }

  /** From bottom to top. */
  get drawn(): Layer[] {
    const of = (kind: Kind) => this.open.filter((layer) => layer.kind === kind);
    return [...of('dialog'), ...of('notice')];
  }

  get isAnyLeaving(): boolean {
    return this.open.some((layer) => layer.isLeaving);
  }

  /** Moves a layer to the top, and adds it if it is new. */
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
