/*
 * Lets a tester choose how an upcoming task ends. The form has one button for each entry of
 * taskEnds, and the handler checks the posted choice and records it with chooseNextEnd.
 */
import { text } from 'node:stream/consumers';
import { chooseNextEnd, isTaskEnd, taskEnds } from '../host/taskEnds.ts';
import type { Handler } from './handler.ts';
import { html } from './html.ts';

/**
 * Each button submits the form with its own `end` value, so one click both chooses and sends.
 */
const buttons = Object.entries(taskEnds)
  .map(([end, shows]) => `<button name="end" value="${end}">${shows}</button>`)
  .join(' ');

export const nextTaskForm = `<h2>下一个任务的结果</h2>
  <p>本地服务器没有模型，也不识别语音：任务的结果是示例，或由 FFmpeg 生成。AI 图文的说明里只写 <code>bare</code>，得到字段残缺的结果。</p>
  <section><form method="post" action="/next-task" style="display: flex; flex-wrap: wrap; gap: 8px">
    <label style="width: 100%">手机号或账号 ID　<input name="account" placeholder="留空则不限账号"></label>${buttons}
  </form></section>`;

/**
 * POST /next-task with the form fields `end` and `account` (a phone or account number; without it,
 * the next caller).
 */
export const nextTask: Handler = async (request, response) => {
  const form = new URLSearchParams(await text(request));
  const end = form.get('end') ?? '';
  // Checked before anything is recorded, so that only known keys are looked up in taskEnds below.
  if (!isTaskEnd(end)) return void response.writeHead(400).end();
  // An account of nothing but spaces counts as left blank.
  chooseNextEnd(form.get('account')?.trim() ?? '', end);
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' });
  response.end(html('已设置', `<p>下一个任务：${taskEnds[end]}。<a href="/">返回</a></p>`));
};
