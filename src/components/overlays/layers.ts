import { makeAutoObservable, observableRef } from 'mobx';
import type { ReactNode } from 'react';
import { onLifecycle } from '@/services/lifecycle';
import { OpenScreens, type ScreenOverlay } from '@/services/OpenScreens';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';

/** Notices (toasts and banners) are always above dialogs. */
type Kind = 'dialog' | 'notice';

interface LayerOptions {
  /** Keys of the routes that it belongs to. It is hidden while another screen is shown. */
  owners?: readonly string[];
  /** Whether a dialog keeps the user from what is below it; by default, it does. */
  covers?(): boolean;
  /** Called for the back key. Returns whether it was handled; if not, the next lower layer is asked. */
  onBack?(): boolean;
  /**
   * Must close it. Called when rendering the element failed, when another user logs in above it, and
   * when its screen was closed.
   */
  onError?(): void;
}

let lastId = 0;

/** Id of the latest layer, even if it is closed already. */
export const latestLayer = (): number => lastId;

/** An element rendered above all screens. */
export class Layer implements ScreenOverlay {
  readonly id = ++lastId;
  /** True during the exit animation. */
  isLeaving = false;
  /** Whether it was opened by a logged-in user, and not by a guest. */
  readonly isOfAccount = UserStore.shared().isLogin;

  constructor(
    readonly kind: Kind,
    public element: ReactNode,
    readonly options: LayerOptions = {},
  ) {
    makeAutoObservable(this, {
      id: false,
      kind: false,
      isOfAccount: false,
      element: observableRef,
      options: false,
    });
  }

  get owners(): readonly string[] {
    return this.options.owners ?? [];
  }

  get isHidden(): boolean {
    return OpenScreens.shared().isBehind(this);
  }

  get isCovering(): boolean {
    return this.kind === 'dialog' && !this.isHidden && (this.options.covers?.() ?? true);
  }

  onScreenClosed(): void {
    this.options.onError?.();
  }

  draw(element: ReactNode, isLeaving = false): void {
    this.element = element;
    this.isLeaving = isLeaving;
  }
}

/** The open layers; the latest one is on top. */
export class Layers {
  static readonly shared = single(() => new Layers());
  private open: Layer[] = [];

  constructor() {
    makeAutoObservable<this, 'open'>(this, { open: observableRef }, { autoBind: true });
    onLifecycle('accountChanged', () => {
      for (const { isOfAccount, options } of this.open) if (isOfAccount) options.onError?.();
    });
    OpenScreens.shared().watch(() => this.open);
  }

  /** From bottom to top. */
  get drawn(): Layer[] {
    const of = (kind: Kind) => this.open.filter((layer) => layer.kind === kind);
    return [...of('dialog'), ...of('notice')];
  }

  get isAnyLeaving(): boolean {
    return this.open.some((layer) => layer.isLeaving);
  }

  /** Whether a layer covers this one; without one, whether a layer covers the screens. */
  isCovered(layer?: Layer): boolean {
    const { drawn } = this;
    return drawn.slice(layer ? drawn.indexOf(layer) + 1 : 0).some((above) => above.isCovering);
  }

  /** Moves a layer to the top, and adds it if it is new. */
  raise(layer: Layer): void {
    this.open = [...this.open.filter((other) => other !== layer), layer];
  }

  remove(layer: Layer): void {
    this.open = this.open.filter((other) => other !== layer);
  }

  /**
   * Returns whether a layer has handled the back key. Leaves out those of screens that were opened
   * up to `lastBelow`, which is a layer's id.
   */
  pressBack(lastBelow = 0): boolean {
    const isAsked = ({ id, isHidden, owners }: Layer) =>
      !isHidden && (id > lastBelow || !owners.length);
    return this.drawn
      .filter(isAsked)
      .reverse()
      .some((layer) => layer.options.onBack?.());
  }
}

export function openLayer(...parameters: ConstructorParameters<typeof Layer>): Layer {
  const layer = new Layer(...parameters);
  Layers.shared().raise(layer);
  return layer;
}

export const closeLayer = (layer: Layer): void => Layers.shared().remove(layer);
