import { useState } from 'react';
import { showToast } from '@/services/overlays';
import type { SourceItem } from '../../model/parseResult';

export interface Chosen {
  item: SourceItem;
  /** Index in the list. */
  index: number;
}

export interface Selection {
  /** In the order of selection. */
  indices: number[];
  isFull: boolean;
  toggle(index: number): void;
  toggleAll(): void;
  /** Calls `act` with the selected items, or asks the user to select some. */
  run(purpose: '复制' | '保存' | '分享', act: (chosen: Chosen[]) => void): void;
}

/** Selected items of a list. A new list resets the selection. */
export function useSelection(list: SourceItem[], start: 'all' | 'none'): Selection {
  const all = list.map((_, index) => index);
  const first = start === 'all' ? all : [];
  const [state, setState] = useState({ list, indices: first });
  const indices = state.list === list ? state.indices : first;
  const choose = (next: number[]) => setState({ list, indices: next });
  const isFull = indices.length === list.length;
  return {
    indices,
    isFull,
    toggle(index) {
      const others = indices.filter((other) => other !== index);
      choose(others.length < indices.length ? others : [...indices, index]);
    },
    toggleAll: () => choose(isFull ? [] : all),
    run(purpose, act) {
      const chosen = indices.flatMap((index) =>
        list[index] ? [{ item: list[index], index }] : [],
      );
      if (chosen.length) act(chosen);
      else showToast(`请选择要${purpose}的素材`);
    },
  };
}
