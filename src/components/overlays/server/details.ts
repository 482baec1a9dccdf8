import type { DeepLinkAction } from '@/services/deepLinks';

export interface RichDialogButton {
  text: string;
  /** "secondary"; all other values mean "primary". */
  style?: string;
  /** Background: a single colour or a gradient. */
  button_colors?: string[] | null;
  text_color?: string;
  dp_actions?: DeepLinkAction[] | null;
  /** False keeps the dialog open after a press. */
  dismiss_on_press?: boolean;
}

export interface RichDialogDetail {
  title?: string;
  /** Rich text, see `RichText`. */
  description?: string;
  /** URL; may contain the size in its fragment, e.g. "#width=694&height=888". */
  header_image?: string;
  /** One or two buttons. */
  buttons: RichDialogButton[];
  show_close_button?: boolean;
  close_on_backdrop?: boolean;
  dp_actions_on_dismiss?: DeepLinkAction[] | null;
}

export interface ImageActivityDetail {
  /** URL; may contain the size in its fragment, e.g. "#width=694&height=888". */
  image: string;
  /** By default, a close button is shown instead. */
  button_text?: string;
  dp_actions?: DeepLinkAction[] | null;
  /** Runs `dp_actions` when the user closes the dialog. */
  is_force_jump?: boolean;
}
