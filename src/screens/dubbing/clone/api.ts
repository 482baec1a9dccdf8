/*
 * Sends the requests for cloning a voice. The task_id from the creation of the check ties the
 * later calls together: it is queried until its status is one of VerifyStatus, and the voice is
 * then created from it.
 */
import { request } from '@/services/request';

export interface CloneQuota {
  voice_count?: number;
  voice_max?: number;
}

interface CloneText {
  verify_text?: { id?: number; text?: string };
  guide_image?: string;
  clone_quota?: CloneQuota;
}

/** Any other status means that the check is still running. */
export const VerifyStatus = { passed: 3, failed: 4 } as const;

/**
 * Null means that there is no earlier text to name.
 */
export const fetchDubbingCloneText = (last_text_id: number | null) =>
  request<CloneText>({
    api: '/api/peiyin/clone/audio-verify/text/info',
    requestParams: { last_text_id },
    texts: ['text'],
  });

/** `source_duration` is in milliseconds. */
export const createDubbingCloneTask = (params: {
  source_url: string;
  verify_text: string;
  source_duration: number;
}) =>
  request<{ task_id?: string }>({
    api: '/api/peiyin/clone/verify-task/create',
    requestParams: params,
  });

/**
 * A failed check is a normal answer with verify_status 4, not a rejection.
 */
export const queryDubbingCloneTask = (task_id: string) =>
  request<{ verify_status?: number; verify_msg?: string }>({
    api: '/api/peiyin/clone/verify-task/query',
    requestParams: { task_id },
  });

export const createDubbingCloneAnchor = (task_id: string) =>
  request({ api: '/api/peiyin/clone/voice/create', requestParams: { task_id } });
