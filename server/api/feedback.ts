import { caller } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';
import type { Routes } from '../host/routes.ts';

const feedback = jsonStore<Record<string, unknown>>('feedback');

export default {
  '/api/feedback/submit': (params) => {
    const { user_code } = caller(params);
    const { category, content, images } = params;
    const create_time = Math.floor(Date.now() / 1000);
    const id = `${create_time}-${Object.keys(feedback.records).length + 1}`;
    feedback.records[id] = { user_code, category, content, images, create_time };
    feedback.save();
  },
} satisfies Routes;
