/*
 * Draws the open dialogs, in list order, in an element of its own at the end of the body. The
 * caller mounts the layer once and then passes the whole current list to the returned function
 * whenever it changes. The last dialog that isn't floating decides what stays usable: everything
 * below it, including the app, becomes inert.
 */
import { type ComponentType, useLayoutEffect } from 'react';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { useFocusReturn } from '../views/useFocusReturn.web';
import { AlertDialog } from './AlertDialog.web';
import { ColorDialog } from './ColorDialog.web';
import { DocumentPicker } from './DocumentPicker.web';
import { EndRecordingButton } from './EndRecordingButton.web';
import { FileManager } from './FileManager.web';
import { FloatBall } from './FloatBall.web';
import { look } from './look.web';
import { MediaPicker } from './MediaPicker.web';
import { PermissionDialog } from './PermissionDialog.web';
import { Prompter } from './prompter/Prompter.web';
import { PromptWindow } from './prompter/PromptWindow.web';
import { ShareSheet } from './ShareSheet.web';
import type { Shown, ShownKind } from './shownDialog.web';
import { TestAd } from './TestAd.web';
import { Toast } from './Toast.web';
import { WebWindow } from './WebWindow.web';

/**
 * The mapped type makes the compiler demand a component for each kind, with matching props.
 */
const drawings: { [K in ShownKind]: ComponentType<Shown<K>> } = {
  ad: TestAd,
  alert: AlertDialog,
  color: ColorDialog,
  documents: DocumentPicker,
  endRecording: EndRecordingButton,
  files: FileManager,
  floatBall: FloatBall,
  media: MediaPicker,
  permission: PermissionDialog,
  prompter: Prompter,
  promptWindow: PromptWindow,
  share: ShareSheet,
  toast: Toast,
  web: WebWindow,
};

/** They leave the app usable; all others cover it. */
const floating: ReadonlySet<ShownKind> = new Set([
  'endRecording',
  'floatBall',
  'promptWindow',
  'toast',
]);

interface Props {
  /** The element that the layer is rendered in. */
  place: Element;
  dialogs: readonly Shown[];
}

function Layer({ place, dialogs }: Props) {
  // For alert, toast, share, floatBall this is 2: alert and toast become inert while the ball
  // above stays usable. With floating dialogs alone it is -1, so nothing is inert.
  const top = dialogs.findLastIndex(({ kind }) => !floating.has(kind));
  const isCovering = top >= 0;
  useLayoutEffect(() => {
    // The layer's own element is skipped, since an inert parent would disable the dialogs too.
    for (const other of document.body.children) {
      if (other instanceof HTMLElement && other !== place) other.inert = isCovering;
    }
  }, [isCovering]);
  useFocusReturn(isCovering);
  return (
    <View style={[look.cover, { pointerEvents: 'box-none' }]}>
      {dialogs.map(({ key, ...dialog }, at) => {
        // The cast is needed because TypeScript can't tie the component looked up by kind to the
        // data of the same dialog.
        const Drawing = drawings[dialog.kind] as ComponentType<typeof dialog>;
        // The wrapper carries the inert flag; 'contents' gives it no box, so dialogs are laid out
        // as direct children of the cover.
        return (
          <div key={key} inert={at < top} style={{ display: 'contents' }}>
            <Drawing {...dialog} />
          </div>
        );
      })}
    </View>
  );
}

/**
 * Creates a layer above the app and its modals, and returns a function that renders dialogs in it.
 */
export function mount(): (dialogs: readonly Shown[]) => void {
  const place = document.createElement('div');
  place.style.cssText = 'position:fixed;inset:0;z-index:20000;pointer-events:none';
  document.body.append(place);
  const root = createRoot(place);
  // Rendering into the same root keeps the state of dialogs whose key is still in the list.
  return (dialogs) => root.render(<Layer place={place} dialogs={dialogs} />);
}
