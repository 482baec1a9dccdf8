/*
 * Connects the paths of the task center with the functions that do the work. forCaller wraps them:
 * it resolves the account, brings its state up to date, runs the function and adds the user's info
 * to the answer. The wrapped functions take the account and the params, and return an object or,
 * if they only act, nothing.
 */
import { type Account, caller, isFrom, optionalCaller, userInfo } from '../host/accounts.ts';
import type { Params, Routes } from '../host/routes.ts';
import { activityInfo, claimActivity } from '../task-center/activities.ts';
import { claimTaskWallGift, entranceInfo } from '../task-center/entrance.ts';
import { experienceInfo, finishReviews, submitExperience } from '../task-center/experience.ts';
import { createHistory } from '../task-center/history.ts';
import { creditsPage, recordDetail, submissionsPage } from '../task-center/records.ts';
import { claimSignGift, signInfo, signToday } from '../task-center/signIn.ts';
import { claimWatching, watchingInfo } from '../task-center/watching.ts';

/**
 * Any request may find that a review has ended and been rewarded, so every response contains the
 * balance.
 */
const forCaller =
  (answer: (account: Account, params: Params) => object | Promise<void>) =>
  async (params: Params) => {
    const account = caller(params);
    if (isFrom(params, 'regular')) createHistory(account);
    // Runs before the answer is put together, so the answer is based on an account whose ended
    // reviews are already settled.
    finishReviews(account);
    // userInfo is evaluated after the answer has been awaited, so credits claimed by this very
    // request are in the balance. It also comes last and would replace a user_info from the
    // answer. An answer of undefined spreads to nothing, which leaves user_info alone.
    return { ...(await answer(account, params)), user_info: userInfo(account) };
  };

/**
 * Only the entrance works without an account: entranceInfo is then called directly, and the
 * response gets no user_info from the wrapper. Functions with other parameters are adapted here,
 * so whether a video or a banner was watched depends on the path and not on the request.
 */
export default {
  '/api/task/giftwall/entrance/info': (params) =>
    optionalCaller(params) ? forCaller(entranceInfo)(params) : entranceInfo(undefined),
  '/api/task/taskwall-clear-gift/active': forCaller(claimTaskWallGift),
  '/api/task/sign/info': forCaller(signInfo),
  '/api/task/sign/daily/active': forCaller(signToday),
  '/api/task/sign/gift/active': forCaller((account, { gift_index }) =>
    claimSignGift(account, gift_index),
  ),
  '/api/task/time-activity-task/info': forCaller(activityInfo),
  '/api/task/time-activity-task/active': forCaller(claimActivity),
  '/api/task/watchvideo/info': forCaller((account) => watchingInfo(account, 'video')),
  '/api/task/watchvideo/active': forCaller((account) => claimWatching(account, 'video')),
  '/api/task/watchbanner/info': forCaller((account) => watchingInfo(account, 'banner')),
  '/api/task/watchbanner/active': forCaller((account) => claimWatching(account, 'banner')),
  '/api/task/task-experience/info': forCaller((account, { task_type }) => ({
    task_info: experienceInfo(account, task_type),
  })),
  '/api/task/task-experience/active': forCaller(submitExperience),
  '/api/task/record/credits/info': forCaller(creditsPage),
  '/api/task/record/credits/detail': forCaller(recordDetail),
  '/api/task/record/experience/info': forCaller(submissionsPage),
} satisfies Routes;
