import type { PickedDocument } from './Documents';
import type { PickedMedia } from './PhotoAlbum';
import type { PromptCaption } from './RNPrompt';
import type { PermissionStatus } from './System';

/** Dialogs of the phone's system, which lie above the app. */
export interface Dialogs {
  answer(id: number, value: unknown): void;
}

/** What each kind of dialog is asked with and how the user can answer it. */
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
  /** MIME types, as "video/*" or "application/pdf"; any file without them. */
  documents: { data: { types?: string[] }; answer: PickedDocument };
  media: {
    data: { mediaType: 'photo' | 'video' | 'mixed'; selectionLimit: number };
    answer: PickedMedia[];
  };
  /** The file manager at a folder, given by its absolute path. */
  files: { data: { folder: string }; answer: never };
  /** The initial colour; both are "#RRGGBB". */
  color: { data: { color: string }; answer: string };
  /** A page outside of the app: in the browser, or with a title in a window of the app's own. */
  web: { data: { url: string; title?: string }; answer: never };
  /** Not shown: what the computer's own clipboard holds, when the page may read it. */
  clipboard: { data: object; answer: { text: string } };
  /** Not shown: the page records, and at the end puts the sound into that folder. "closed" when it cannot. */
  microphone: {
    data: { action: 'start' } | { action: 'stop'; folder: string };
    answer: { path?: string };
  };
  /** The button above everything that ends a recording. */
  endRecording: { data: object; answer: never };
  /** The ball that downloads a copied link. */
  floatBall: { data: object; answer: never };
  /** The teleprompter's board, alone or over the camera's picture, and its floating window. */
  prompter: { data: { caption: PromptCaption; hasCamera: boolean }; answer: never };
  promptWindow: { data: { caption: PromptCaption }; answer: never };
  /** A test advertisement, and how its viewer lets it end. */
  ad: { data: { format: 'Video' | 'Chaping' | 'Splash' }; answer: 'watched' | 'skip' | 'fail' };
  /** Passes by itself; nobody waits for it. */
  toast: { data: { text: string }; answer: never };
}

export type DialogKind = keyof DialogKinds;
export type DialogData<K extends DialogKind> = DialogKinds[K]['data'];
/** "closed" when the user made no choice, or when nobody is there to make it. */
export type DialogAnswer<K extends DialogKind> = DialogKinds[K]['answer'] | 'closed';

/** One member a kind, so that `kind` tells what `data` holds. */
type OpenDialog = {
  [K in DialogKind]: { id: number; kind: K; data: DialogData<K> };
}[DialogKind];

export interface DialogsEvents {
  dialog_open: OpenDialog;
  /** It was answered elsewhere. */
  dialog_close: { id: number };
  /** The phone has brought the app back to the foreground. */
  app_returned: object;
}
