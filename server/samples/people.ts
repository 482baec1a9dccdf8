/** Phone numbers of test users for special cases. */
export const people = {
  smsLimit: { phone: '13800009999', shows: '今日验证码次数已达上限' },
  update: { phone: '13800001001', shows: '有新版本可以更新' },
  forcedUpdate: { phone: '13800001002', shows: '下次启动时必须更新' },
  poster: { phone: '13800001003', shows: '每次启动都收到活动海报' },
  reviewing: { phone: '13800001004', shows: '应用处于商店审核模式' },
  fewCredits: { phone: '13800001033', shows: '只有 1 积分' },
  regular: { phone: '13800001034', shows: '本月天天签到，积分记录和任务记录很多' },
  failedRemovals: { phone: '13800001031', shows: '视频消除和擦除文字总是失败' },
};

/**
 * Derived from the keys, so a new test user extends the type by itself, and code that names a
 * removed one no longer compiles.
 */
export type Person = keyof typeof people;
