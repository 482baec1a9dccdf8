import type { ExecuteInstruction } from './instructions/InstructionExecutor';
import type { MediaInfo } from './media/mediaInfo';

export interface MessageItem {
  /** "text", "image", "preview", "progress", "result" or "error". */
  type?: string;
  content?: string;
  style?: { background?: string; text_color?: string; icon?: string };
  /** "{{PREVIEW}}", "{{OUTPUT}}", or a path. */
  image_placeholder?: string;
}

export interface QuickOption {
  id: string;
  icon?: string;
  label?: string;
  prompt?: string;
}

export interface ButtonAction {
  type?: string;
  message?: string;
  panel?: string;
  screen?: string;
  logs?: string;
  path?: string;
}

export interface ChatButton {
  id: string;
  label?: string;
  style?: string;
  action?: ButtonAction;
}

export type AdjustValues = Record<string, number | string | undefined>;

export interface AdjustField {
  id: string;
  /** "slider" or "select". */
  type?: string;
  label?: string;
  value?: number | string;
  min?: number;
  max?: number;
  step?: number;
  unit?: string;
  hint?: string;
  options?: { value?: number | string; label?: string }[];
}

export interface AdjustPanelConfig {
  title?: string;
  fields?: AdjustField[];
  confirm_button?: string;
  cancel_button?: string;
}

export interface ChatUiConfig {
  input?: { placeholder?: string; enabled?: boolean };
  quick_options?: QuickOption[];
  buttons?: ChatButton[];
  progress?: { title?: string; allow_cancel?: boolean };
  adjust_panel?: AdjustPanelConfig;
}

export interface ChatReply {
  task_id?: string;
  messages?: MessageItem[];
  ui?: ChatUiConfig;
  execute?: ExecuteInstruction;
}

export interface ChatMessage {
  id: string;
  role: 'user' | 'assistant';
  items: MessageItem[];
  timestamp: number;
  ui?: ChatUiConfig;
  media_list?: MediaInfo[];
  /** For the message's buttons, if it is not that of the latest run. */
  output?: ChatOutput;
}

/** Files of a run. */
export interface ChatOutput {
  path?: string;
  /** All files of the last instruction with several steps. */
  chainPaths: string[];
  /** The user's media, which may be damaged. */
  sources: MediaInfo[];
}
