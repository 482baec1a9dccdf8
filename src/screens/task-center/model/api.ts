/*
 * Defines the task center's requests as thin functions over `call`, which adds the common path
 * prefix. They neither catch errors nor unwrap answers; that is left to callers such as `claim`
 * and the controllers. Response fields are mostly optional, so callers have to handle missing
 * ones.
 */
import type { PageCursor } from '@/services/PagedList';
import { request, type TextFields } from '@/services/request';
import type {
  ActivityInfo,
  ActivityParams,
  ClearGiftInfo,
  CreditsRecordEntry,
  ExperienceTask,
  RecordDetailInfo,
  RecordPage,
  RepeatableTaskAnswer,
  SignInfo,
  TaskEntranceConfig,
  TaskRecordEntry,
  WatchBannerConfig,
  WatchVideoConfig,
} from './types';

/**
 * `sign/info` becomes `/api/task/sign/info`. The parameters are copied into a new object, so the
 * caller's own is not handed on.
 */
const call = <T>(path: string, params: object = {}, texts?: TextFields<T>) =>
  request<T>({ api: `/api/task/${path}`, requestParams: { ...params }, texts });

export const fetchTaskEntranceInfo = () => call<TaskEntranceConfig>('giftwall/entrance/info');
export const requestTaskwallGiftActive = () =>
  call<{ taskwall_clear_gift?: ClearGiftInfo }>('taskwall-clear-gift/active');

export const fetchSignInfo = () => call<SignInfo>('sign/info');
/**
 * Returns the new state under `sign_info`, whereas `fetchSignInfo` returns it directly, so the two
 * answers cannot be swapped.
 */
export const requestSign = () => call<{ sign_info?: SignInfo }>('sign/daily/active');
export const requestSignGift = (gift_index: number) =>
  call<{ sign_info?: SignInfo }>('sign/gift/active', { gift_index });

export const fetchTimeActivityInfo = (params: ActivityParams) =>
  call<ActivityInfo>('time-activity-task/info', params);
/**
 * Here too the state is nested, under `task_info`, unlike in the answer to the info request.
 */
export const requestTimeActivityActive = (params: ActivityParams) =>
  call<{ task_info?: ActivityInfo }>('time-activity-task/active', params);

/**
 * Loading and claiming share one answer type. `RepeatableTask` relies on this when it stores a
 * claim's answer in place of a loaded one.
 */
type WatchVideoAnswer = RepeatableTaskAnswer<WatchVideoConfig>;
export const fetchWatchVideoInfo = () => call<WatchVideoAnswer>('watchvideo/info');
export const activeWatchVideo = () => call<WatchVideoAnswer>('watchvideo/active');

type WatchBannerAnswer = RepeatableTaskAnswer<WatchBannerConfig>;
export const fetchWatchBannerInfo = () => call<WatchBannerAnswer>('watchbanner/info');
export const activeWatchBanner = () => call<WatchBannerAnswer>('watchbanner/active');

export const fetchExperienceTaskInfo = (task_type: string) =>
  call<{ task_info?: ExperienceTask }>('task-experience/info', { task_type });
/**
 * `pics` holds the uploaded URLs in the caller's order; the experience task sends the ad
 * screenshot first and the trial screenshot second.
 */
export const activeExperienceTask = (task_type: string, pics: string[]) =>
  call('task-experience/active', { task_type, pics });

export const fetchCreditsRecordList = (cursor: PageCursor | null) =>
  call<RecordPage<CreditsRecordEntry>>('record/credits/info', { credits_type: 'all', cursor });
export const fetchCreditsRecordDetail = (order_id: string) =>
  call<RecordDetailInfo>('record/credits/detail', { order_id }, ['status_text']);
/**
 * Uses the same endpoint as `fetchCreditsRecordDetail`, but finds the record by `extra_id` instead
 * of `order_id`.
 */
export const fetchTaskRecordDetail = (extra_id: string) =>
  call<RecordDetailInfo>('record/credits/detail', { extra_id }, ['status_text']);
export const fetchTaskRecordList = (params: { cursor: PageCursor | null; task_type: string }) =>
  call<RecordPage<TaskRecordEntry>>('record/experience/info', params);
