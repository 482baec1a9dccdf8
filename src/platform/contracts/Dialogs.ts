import type { PickedDocument } from './Documents';
import type { PickedMedia } from './PhotoAlbum';
import type { PromptCaption } from './RNPrompt';
import type { PermissionStatus } from './System';

/**
 * System dialogs of the local phone, which the page renders above the app. `answer` reports the
 * user's choice.
 */
export interface Dialogs {
  answer(id: number, value: unknown): void;
}

/** The input (`data`) of each kind of dialog, and the user's possible answers. */
interface DialogKinds {
  permission: {
    /** An Android name, e.g. "android.permission.CAMERA". */
    data: { permission: string };
    answer: Extract<PermissionStatus, 'granted' | 'denied' | 'never_ask_again'>;
  };
  share: {
    data: { title?: string; message?: string; url?: string; files?: string[] };
    answer: 'sharedAction';
  };
  /**
   * A document picker. `types` are MIME types such as "video/*"; without them, any file can be
   * picked.
   */
  documents: { data: { types?: string[] }; answer: PickedDocument };
  media: {
    data: { mediaType: 'photo' | 'video' | 'mixed'; selectionLimit: number };
    answer: PickedMedia[];
  };
  /** The file manager, showing `folder`, which is an absolute path. */
  files: { data: { folder: string }; answer: never };
  /** A colour picker. `color` is the initial colour; it and the answer are "#RRGGBB". */
  color: { data: { color: string }; answer: string };
  /** A web page outside the app: in the browser or, if it has a title, in a window of its own. */
  web: { data: { url: string; title?: string }; answer: never };
  /** Invisible: reads the computer's clipboard, if the browser allows it. */
  clipboard: { data: object; answer: { text: string } };
  /**
   * Invisible: the page records the microphone, and on "stop" writes the sound into `folder`. The
   * answer is "closed" if it cannot.
   */
  microphone: {
    data: { action: 'start' } | { action: 'stop'; folder: string };
    answer: { path?: string };
  };
  /** The floating button that ends a recording. */
  endRecording: { data: object; answer: never };
  /** The floating ball that downloads a copied link when tapped. */
  floatBall: { data: object; answer: never };
  /**
   * The teleprompter's full-screen board, with or without the camera's picture behind it, and its
   * floating window.
   */
  prompter: { data: { caption: PromptCaption; hasCamera: boolean }; answer: never };
  promptWindow: { data: { caption: PromptCaption }; answer: never };
  /** A test ad, whose viewer chooses how it ends. */
  ad: { data: { format: 'Video' | 'Chaping' | 'Splash' }; answer: 'watched' | 'skip' | 'fail' };
  /** Closes by itself; no caller waits for an answer. */
  toast: { data: { text: string }; answer: never };
}

export type DialogKind = keyof DialogKinds;
export type DialogData<K extends DialogKind> = DialogKinds[K]['data'];
/** "closed" if the user made no choice, or if no page is open to ask him. */
export type DialogAnswer<K extends DialogKind> = DialogKinds[K]['answer'] | 'closed';

/** A union discriminated by `kind`, which determines the type of `data`. */
type OpenDialog = {
  [K in DialogKind]: { id: number; kind: K; data: DialogData<K> };
}[DialogKind];

export interface DialogsEvents {
  dialog_open: OpenDialog;
  /** The dialog was answered, perhaps in another window, or the phone has closed it. */
  dialog_close: { id: number };
  /** The phone has brought the app back to the foreground. */
  app_returned: object;
}
