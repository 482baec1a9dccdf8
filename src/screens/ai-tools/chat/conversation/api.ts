/*
 * Sends requests to the chat endpoints of the server and defines the data that goes with them.
 * Both exported requests pass through `call`, which adds a description of the device and turns an
 * empty answer into an error.
 */
import { fileSystem } from '@/platform/fileSystem';
import { DEVICE_CONSTANTS } from '@/services/device';
import { randomLetters } from '@/services/random';
import { request } from '@/services/request';
import type { MediaInfo, MediaType } from '../media/mediaInfo';
import type { ChatReply } from '../types';

export interface ExecutionContext {
  outputs: { id: string; name: string; type: MediaType; ext: string }[];
}

export interface ErrorFeedback {
  error_logs: string;
  /**
   * The arguments of the failed instruction, or the path of the file if saving failed.
   */
  failed_args: string[];
  retry_count: number;
}

export type OutputResult = Partial<MediaInfo>;

export interface MessageParams {
  session_id: string;
  user_message: string;
  media_list: MediaInfo[];
  error_feedback?: ErrorFeedback;
  execution_context?: ExecutionContext;
  output_result?: OutputResult;
}

export const generateSessionId = (): string => `session_${Date.now()}_${randomLetters(9)}`;

/**
 * Rounds down to whole mebibytes.
 */
const mebibytes = (bytes: number) => Math.floor(bytes / 1024 ** 2);

async function collectDeviceFingerprint() {
  const { model, systemVersion, totalMemory, supportedAbis } = DEVICE_CONSTANTS;
  // Exactly 3 GiB gives 3072, which is not below the low-end limit; one byte less gives 3071,
  // which is.
  const total_memory = mebibytes(totalMemory);
  // Not the actual number of cores, but the server's rules are based on this value.
  const cpu_cores = supportedAbis.length;
  return {
    platform: 'android',
    model,
    system_version: systemVersion,
    cpu_cores,
    total_memory,
    available_storage: mebibytes(await fileSystem.freeSpace()),
    is_low_end: total_memory < 3072 || cpu_cores < 4,
    supported_encoders: ['h264_mediacodec', 'hevc_mediacodec', 'aac', 'mp3', 'mpeg4'],
  };
}

type DeviceFingerprint = Awaited<ReturnType<typeof collectDeviceFingerprint>>;

/**
 * Collected at the first request and then reused, so the free storage that is sent does not follow
 * later changes.
 */
let fingerprint: DeviceFingerprint | undefined;

async function call(path: string, params: object): Promise<ChatReply> {
  fingerprint ??= await collectDeviceFingerprint();
  const requestParams = { ...params, device_info: fingerprint };
  const reply = await request<ChatReply>({
    api: `/api/ai-chat/${path}`,
    requestParams,
    texts: ['content', 'message', 'prompt', 'send_message', 'title', 'name'],
  });
  // Callers can handle an empty answer and a failed request with the same `catch`.
  if (!reply) throw new Error('The answer is empty');
  return reply;
}

export const getWelcomeMessage = (session_id: string) => call('welcome', { session_id });

export const sendAiChatMessage = (params: MessageParams) => call('message', params);
