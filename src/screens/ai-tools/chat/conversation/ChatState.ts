import { makeAutoObservable, observableRef } from 'mobx';
import { type ExecutionResult, OUTPUT } from '../instructions/InstructionExecutor';
import { type MediaInfo, uniqueName } from '../media/mediaInfo';
import type {
  AdjustPanelConfig,
  ChatMessage,
  ChatOutput,
  ChatReply,
  ChatUiConfig,
  MessageItem,
} from '../types';
import {
  type ExecutionContext,
  generateSessionId,
  type MessageParams,
  sendAiChatMessage,
} from './api';
import { STARTING_UI, textItem } from './builtInReplies';

export const NO_OUTPUT: ChatOutput = { chainPaths: [], sources: [] };

export const firstTextOf = (message?: ChatMessage): string =>
  message?.items.find(({ type }) => type === 'text')?.content ?? '';

/** The state of a conversation. Its records are immutable, and are sent to the server unchanged. */
export class ChatState {
  readonly sessionId = generateSessionId();
  messages: ChatMessage[] = [];
  /** The media that the user has selected, and at most one result. */
  mediaList: MediaInfo[] = [];
  ui: ChatUiConfig = STARTING_UI;
  isLoading = false;
  isExecuting = false;
  progress = 0;
  progressDescription = '';
  /** Number of retries since the last successful run. */
  retryCount = 0;
  mediaPickerVisible = false;
  /** Paths of the latest pictures by placeholder, for the messages since the user's last one. */
  private pictures: Record<string, string | undefined> = {};
  /** That of the latest run. */
  output = NO_OUTPUT;
  executionContext: ExecutionContext | undefined = undefined;
  adjustPanel: AdjustPanelConfig | undefined = undefined;
  /** False while the panel is minimized, which keeps its values. */
  isAdjustPanelOpen = false;
  /** What the user reads in place of texts that are meant for the server. */
  private readonly descriptions = new Map<string, string>();

  constructor() {
    makeAutoObservable<this, 'descriptions' | 'pictures'>(
      this,
      {
        descriptions: false,
        messages: observableRef,
        mediaList: observableRef,
        pictures: observableRef,
        output: observableRef,
        ui: observableRef,
        executionContext: observableRef,
        adjustPanel: observableRef,
        imagePathOf: false,
        readableTextOf: false,
        ask: false,
      },
      { autoBind: true },
    );
  }

  get pickedMedia(): MediaInfo[] {
    return this.mediaList.filter(({ is_output }) => !is_output);
  }

  get latestAssistantMessage(): ChatMessage | undefined {
    return this.messages.findLast(({ role }) => role === 'assistant');
  }

  get latestUserText(): string {
    return firstTextOf(this.messages.findLast(({ role }) => role === 'user'));
  }

  get quickOptions() {
    return this.latestAssistantMessage?.ui?.quick_options ?? this.ui.quick_options ?? [];
  }

  describe(text: string, description: string): void {
    this.descriptions.set(text, description);
  }

  readableTextOf({ content = '' }: MessageItem): string {
    return this.descriptions.get(content) || content;
  }

  imagePathOf({ image_placeholder: placeholder = '' }: MessageItem): string | undefined {
    return placeholder.startsWith('{{') ? this.pictures[placeholder] : placeholder;
  }

  async ask(user_message: string, more?: Partial<MessageParams>): Promise<ChatReply> {
    const { mediaList: media } = this;
    const reply = await sendAiChatMessage({
      session_id: this.sessionId,
      user_message,
      media_list: media,
      ...more,
    });
    return reply.execute ? { ...reply, execute: { ...reply.execute, media } } : reply;
  }

  setLoading(isLoading: boolean): void {
    this.isLoading = isLoading;
  }

  setMediaPickerVisible(isVisible: boolean): void {
    this.mediaPickerVisible = isVisible;
  }

  addMedia(added: MediaInfo[]): void {
    this.mediaList = [...this.mediaList, ...added];
  }

  removeMedia(id: string): void {
    this.mediaList = this.mediaList.filter((media) => media.id !== id);
  }

  /** Makes the result of a run the input of the next one, in place of an earlier result. */
  setResult(result: MediaInfo): void {
    this.mediaList = [...this.pickedMedia, result];
  }

  openAdjustPanel(panel = this.ui.adjust_panel): void {
    if (!panel) return;
    this.adjustPanel = panel;
    this.isAdjustPanelOpen = true;
  }

  minimizeAdjustPanel(): void {
    this.isAdjustPanelOpen = false;
  }

  closeAdjustPanel(): void {
    this.adjustPanel = undefined;
    this.isAdjustPanelOpen = false;
  }

  countRetry(): void {
    this.retryCount++;
  }

  forgetRetries(): void {
    this.retryCount = 0;
  }

  startRun(description: string): void {
    this.isExecuting = true;
    this.setProgress(0, description);
  }

  setProgress(percent: number, description = this.progressDescription): void {
    this.progress = percent;
    this.progressDescription = description;
  }

  endRun(): void {
    this.isExecuting = false;
  }

  appendUserMessage(text: string): void {
    this.pinPictures();
    this.pictures = {};
    this.messages = [
      ...this.messages,
      {
        id: uniqueName('user'),
        role: 'user',
        items: [textItem(text)],
        timestamp: Date.now(),
        media_list: this.mediaList,
      },
    ];
  }

  /** Returns the id of the message. */
  appendAssistantReply(reply: ChatReply, output?: ChatOutput): string {
    this.pinPictures();
    this.ui = reply.ui ?? this.ui;
    return this.appendNotice('assistant', reply, output);
  }

  /**
   * Keeps the files of a finished run, also for the reply that started it. The messages before that
   * reply keep the previous files; if the user has deleted the reply, all of them do.
   */
  keepResult(result: ExecutionResult, replyId: string, context?: ExecutionContext): void {
    const { output_path: path, placeholder = '', all_outputs } = result;
    this.pinPictures(replyId);
    const output = {
      path: (placeholder === OUTPUT && path) || this.output.path,
      chainPaths: all_outputs?.map((made) => made.path) ?? this.output.chainPaths,
      sources: this.pickedMedia,
    };
    const reply = this.messages.findIndex(({ id }) => id === replyId);
    this.messages = this.messages.map((message, place) => {
      if (reply >= 0 && place > reply) return message;
      return { ...message, output: place === reply ? output : (message.output ?? this.output) };
    });
    this.output = output;
    if (path) this.pictures = { ...this.pictures, [placeholder]: path };
    this.executionContext = context ?? this.executionContext;
  }

  /** Adds a message without changing the screen's controls, and returns its id. */
  appendNotice(prefix: string, { messages: items = [], ui }: ChatReply, output?: ChatOutput) {
    const id = uniqueName(prefix);
    const message = { id, role: 'assistant', items, ui, output, timestamp: Date.now() } as const;
    this.messages = [...this.messages, message];
    return id;
  }

  replaceNotice(id: string, { messages: items = [], ui }: ChatReply): void {
    this.messages = this.messages.map((old) => (old.id === id ? { ...old, items, ui } : old));
  }

  removeMessage(id: string): void {
    this.messages = this.messages.filter((message) => message.id !== id);
  }

  /** Stores the current image path in the other messages, so that they do not show later results. */
  private pinPictures(exceptId?: string): void {
    const pinned = (item: MessageItem) => ({
      ...item,
      image_placeholder: this.imagePathOf(item) ?? item.image_placeholder,
    });
    this.messages = this.messages.map((message) =>
      message.id !== exceptId &&
      message.items.some(({ image_placeholder }) => image_placeholder?.startsWith('{{'))
        ? { ...message, items: message.items.map(pinned) }
        : message,
    );
  }
}
