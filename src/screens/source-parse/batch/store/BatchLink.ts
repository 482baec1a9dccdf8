import { makeAutoObservable } from 'mobx';
import type { SourceParseInfo } from '../../model/parseResult';

/** A link of the batch. It keeps its identity when the user edits its text. */
export class BatchLink {
  constructor(public text: string) {
    makeAutoObservable(this);
  }

  setText(text: string): void {
    this.text = text;
  }
}

/** The result of a link, which may have been removed from the batch since. */
export interface BatchRow {
  link: BatchLink;
  info: SourceParseInfo;
  /** The link's text when it was extracted; missing if the server did not respond. */
  answered?: string;
}
