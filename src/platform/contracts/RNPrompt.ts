/** A text as the teleprompter receives it. */
export interface PromptCaption {
  /** Id of the saved text; "-1" if it is not saved. */
  word_id: string;
  title: string;
  content: string;
  /** Unix seconds. */
  create_time: string;
  /** Only used by the floating window. */
  is_selected?: boolean;
}

/**
 * The native teleprompter: a full-screen board, the text over the camera, and a window over other
 * apps.
 */
export interface RNPrompt {
  openPromptBoard(caption: PromptCaption): void;
  openPromptShoot(caption: PromptCaption): void;
  openPromptFloat(captions: PromptCaption[]): void;
  closePromptFloat(): void;
  /** Caches the saved texts, which the floating window shows when it gets no fresh list. */
  syncPromptWordListCache(captions: PromptCaption[]): void;
  getPromptFloatSelectedCaption(): Partial<PromptCaption> | null;
  /**
   * After each `onPromptFloatCaptionRefresh`, the app calls one of these two: with a fresh list, or
   * to keep the cached one.
   */
  replacePromptFloatCaptionList(captions: PromptCaption[]): void;
  finishPromptCaptionListRefresh(): void;
}

export interface RNPromptEvents {
  /** The floating window asks for a fresh list of texts. */
  onPromptFloatCaptionRefresh: object;
}

/** Called by the local phone's floating window, which the page renders. */
export interface PromptWindow {
  listCaptions(selected: PromptCaption): PromptCaption[];
}
