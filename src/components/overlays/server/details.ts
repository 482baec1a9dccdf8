import type { DeepLinkAction } from '@/services/deepLinks';

export interface RichDialogButton {
  text: string;
  /** "secondary"; anything else is a primary button. */
  style?: string;
  /** One colour fills the button, several make a gradient. */
  button_colors?: string[] | null;
  text_color?: string;
  dp_actions?: DeepLinkAction[] | null;
  /** Unless false, the dialog closes after the press. */
  dismiss_on_press?: boolean;
}

export interface RichDialogDetail {
  title?: string;
  /** Rich text. */
  description?: string;
  /** May end in its size, e.g. "#width=694&height=888". */
  header_image?: string;
  /** One or two. */
  buttons: RichDialogButton[];
  show_close_button?: boolean;
  close_on_backdrop?: boolean;
  dp_actions_on_dismiss?: DeepLinkAction[] | null;
}

export interface ImageActivityDetail {
  /** May end in its size, e.g. "#width=694&height=888". */
  image: string;
  /** Without one, a close picture stands below the poster. */
  button_text?: string;
  dp_actions?: DeepLinkAction[] | null;
  /** Whether leaving the dialog opens the poster's target. */
  is_force_jump?: boolean;
}
