/** A text as the prompters receive it. */
export interface PromptCaption {
  /** "-1" for a text that is no saved word. */
  word_id: string;
  title: string;
  content: string;
  /** Unix seconds. */
  create_time: string;
  /** Only for the floating window. */
  is_selected?: boolean;
}

/** The teleprompter's own screens: the board, the text over the camera, the window over other apps. */
export interface RNPrompt {
  openPromptBoard(caption: PromptCaption): void;
  openPromptShoot(caption: PromptCaption): void;
  openPromptFloat(captions: PromptCaption[]): void;
  closePromptFloat(): void;
  /** The saved words, for when the app gives the floating window no fresh list. */
  syncPromptWordListCache(captions: PromptCaption[]): void;
  getPromptFloatSelectedCaption(): Partial<PromptCaption> | null;
  /** Each refresh is answered with one of these two. */
  replacePromptFloatCaptionList(captions: PromptCaption[]): void;
  finishPromptCaptionListRefresh(): void;
}

export interface RNPromptEvents {
  /** The floating window wants a fresh list. */
  onPromptFloatCaptionRefresh: object;
}

/** What the local phone's floating window, which is drawn in the page, asks of that phone. */
export interface PromptWindow {
  listCaptions(selected: PromptCaption): PromptCaption[];
}
