import { caller } from '../host/accounts.ts';
import { streamText } from '../host/eventStream.ts';
import type { Routes } from '../host/routes.ts';

const summary = `这段视频讲的是如何在十分钟内做好一碗番茄鸡蛋面。
1. 番茄切小块，先炒出沙，再加热水。
2. 鸡蛋单独炒，最后才放回锅里，口感更嫩。
3. 面条煮到八成熟就捞出，在汤里再滚一分钟。`;

export default {
  '/api/text-parse/ai-task/stream': async (params, { response }) => {
    caller(params);
    await streamText(response, summary);
  },
} satisfies Routes;
