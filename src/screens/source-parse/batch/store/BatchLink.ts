import { makeAutoObservable } from 'mobx';
import type { SourceParseInfo } from '../../model/parseResult';

/** One link of the batch. It stays the same link when the user changes its text. */
export class BatchLink {
  constructor(public text: string) {
    makeAutoObservable(this);
  }

  setText(text: string): void {
    this.text = text;
  }
}

/** What came of a link. The row knows it also when the user has taken it off the list. */
export interface BatchRow {
  link: BatchLink;
  info: SourceParseInfo;
}
