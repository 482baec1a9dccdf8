// @vitest-environment node
import '@/media/testing/phone';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { when } from 'mobx';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { makeClip, makePicture, probed, remake } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { recordingsOf } from '@/media/testing/recordings';
import { fileSystem } from '@/platform/fileSystem';
import { drawOverlaysWith } from '@/services/overlays';
import { request } from '@/services/request';
import { type ExecuteInstruction, InstructionExecutor } from '../instructions/InstructionExecutor';
import { formatNameOf } from '../media/mediaInfo';
import type { ChatReply } from '../types';
import type { MessageParams } from './api';
import { ChatController } from './ChatController';

// Only the server is replaced. The commands work on real media in `cacheDir`, so the tests can
// check the files themselves.
vi.mock('@/services/request/request', () => ({ request: vi.fn() }));

/**
 * Made once for all tests, while the variables below are set anew before each one.
 */
let clip: string;
let chat: ChatController;
let toasts: string[];
let sent: MessageParams[];
/** Replies by message. A message without a reply fails. */
let replies: Record<string, ChatReply>;

/**
 * Builds FFmpeg arguments with placeholders where the paths of the input and the output belong.
 */
const command = (...options: string[]) => ['-i', '{{INPUT}}', ...options, '-y', '{{OUTPUT}}'];
/**
 * Halves the width; -2 keeps the proportions and rounds the height to an even number. The 320x240
 * clip becomes 160x120, so the width of a result tells how many runs it went through.
 */
const halve = { args: command('-vf', 'scale=iw/2:-2') };
const outputs = () => readdirSync(cacheDir).filter((name) => name.startsWith('output_'));
const sideFolders = () => readdirSync(cacheDir).filter((name) => name.startsWith('part_chat'));
const result = () => chat.state.mediaList.find(({ is_output }) => is_output);
const messagesSent = () => sent.map(({ user_message }) => user_message);

/**
 * Registers an instruction as the reply to a new message and sends that message. The number is the
 * count of replies so far, so the first run is `request 1` because the feedback reply is already
 * there, and `request 2` if a test has added one more. The reply is stored before anything is
 * awaited, so two runs started together get different names.
 */
function run(execute: ExecuteInstruction, more: ChatReply = {}) {
  const text = `request ${Object.keys(replies).length}`;
  replies[text] = { ...more, execute };
  return chat.sendMessage(text);
}

beforeAll(async () => {
  clip = await makeClip('clip.mp4', { duration: 1 });
});

beforeEach(async () => {
  [toasts, sent, replies] = [[], [], { __ERROR_FEEDBACK__: {} }];
  drawOverlaysWith({ showToast: (text) => toasts.push(text) });
  // Records each message before it is answered, so `sent` also holds those that fail.
  vi.mocked(request).mockImplementation(async ({ requestParams }) => {
    sent.push(requestParams as unknown as MessageParams);
    return replies[sent.at(-1)!.user_message] ?? Promise.reject(new Error('offline'));
  });
  chat = new ChatController();
  // Every test therefore starts with the clip as the first medium.
  await chat.handleMediaSelect([{ uri: clip }]);
});

afterEach(async () => {
  chat.unload();
  // Deleting goes on after `unload` returns, hence the polling. This makes each test also check
  // that no working folder stays behind.
  await expect.poll(sideFolders).toEqual([]);
});

it('detects photos and songs with a cover, and shows an error for a missing file', async () => {
  const photo = await makePicture('photo.jpg');
  // Adds the photo to the song as a video stream, which must not turn the song into a video.
  const cover = ['-i', photo, '-map', '0:a', '-map', '1', '-c:v', 'copy'];
  const song = await remake(clip, 'song.mp3', cover);
  // The missing file stands in the middle to show that the song after it is still added.
  await chat.handleMediaSelect([{ uri: photo }, { uri: `${cacheDir}/gone.mp4` }, { uri: song }]);
  expect(chat.state.mediaList.map(({ type }) => type)).toEqual(['video', 'image', 'audio']);
  expect(chat.state.mediaList.map(formatNameOf)).toEqual(['mp4', 'jpg', 'mp3']);
  expect(toasts).toEqual(['处理素材失败']);
});

it('shows the adjustments by their labels, and sends them by their ids', async () => {
  const fields = [
    { id: 'brightness', label: '亮度', unit: '%', value: 0 },
    { id: 'tone', label: '色调', options: [{ value: 1, label: '暖' }] },
    { id: 'unset', label: '未设置' },
  ];
  chat.state.appendAssistantReply({ ui: { adjust_panel: { fields } } });
  await chat.handleButtonAction({ type: 'show_panel', panel: 'adjust' });
  await chat.handleAdjustConfirm({ brightness: 15, tone: 1, unset: undefined });
  // The field without a value is absent from the message and from the readable text.
  expect(messagesSent()).toEqual(['__ADJUST_PARAMS__:{"brightness":15,"tone":1}']);
  const message = chat.state.messages.find(({ role }) => role === 'user');
  expect(chat.state.readableTextOf(message!.items[0]!)).toBe('亮度：15%\n色调：暖');
});

it('the buttons of an older reply open its own panel, and do not cancel a later run', async () => {
  replies.preview = { ui: { adjust_panel: { title: 'brightness' } }, execute: halve };
  await chat.sendMessage('preview');
  const older = chat.state.messages.find(({ ui }) => ui)!;
  // A newer reply without a panel, so the title expected below can only come from the older
  // message.
  chat.state.appendAssistantReply({ ui: {} });
  await chat.handleButtonAction({ type: 'show_panel', panel: 'adjust' }, older);
  expect(chat.state.adjustPanel?.title).toBe('brightness');
  const first = result();
  // Presses the cancel button of the older message as soon as the second run starts. That run must
  // still finish, which the width shows: 160 after the first run, 80 after the second.
  when(
    () => chat.state.isExecuting,
    () => void chat.handleButtonAction({ type: 'cancel' }, older),
  );
  await run(halve);
  expect(result()?.width).toBe(first!.width! / 2);
});

it('sends the displayed size of a video that is held upright', async () => {
  const upright = await recordingsOf(Promise.resolve(clip))('upright.mp4');
  await chat.handleMediaSelect([{ uri: upright }]);
  expect(chat.state.mediaList.at(-1)).toMatchObject({ width: 240, height: 320 });
});

it('deletes the temporary copies of unreadable files and after closing', async () => {
  writeFileSync(`${cacheDir}/junk.mp4`, 'junk');
  const pick = (name: string) => chat.handleMediaSelect([{ uri: `content://media/cache/${name}` }]);
  const copies = () => readdirSync(cacheDir).filter((name) => name.includes('temp_media'));
  // Picked files with a `content:` address are copied into the cache first. One of the two is
  // unreadable, and its copy has to go as well.
  await Promise.all([pick('clip.mp4'), pick('junk.mp4')]);
  expect(copies()).not.toEqual([]);
  // Not awaited yet, so the chat closes while the file is still being picked. The copy must be
  // deleted even then.
  const late = pick('clip.mp4');
  chat.unload();
  await late;
  await expect.poll(copies).toEqual([]);
});

it('queues instructions, and runs the second one on the result of the first', async () => {
  // The second run starts from the result of the first: 320 becomes 160 and then 80. The list
  // still has two entries, as a new result takes the place of the last one.
  await Promise.all([run(halve), run(halve)]);
  expect(chat.state.mediaList).toHaveLength(2);
  expect((await probed(result()!.local_path)).size).toBe('80x60');

  // The first run moves its result behind this picture, and so changes the numbers.
  await chat.handleMediaSelect([{ uri: await makePicture('late.png', '32x32') }]);
  // Number 1 is the result, 80 wide, when both messages are sent. After the first run that place
  // belongs to the picture, yet the second run must go on with the result: 80, 40, 20. Halving the
  // picture would give 16.
  const halveResult = { ...halve, input_index: 1 };
  await Promise.all([run(halveResult), run(halveResult)]);
  expect(result()?.width).toBe(20);

  // Now number 1 is the picture, 32 wide, and number 2 the result, 20 wide. The first run makes a
  // new result of 16, but the second must use the one that was meant when it was sent, so it ends
  // at 10 and not at 8.
  const halvePicture = { ...halve, input_index: 1, output_ext: 'png' };
  await Promise.all([run(halvePicture), run({ ...halve, input_index: 2 })]);
  expect(result()?.width).toBe(10);
});

it('escapes special characters of a file name in a filter, and rejects removed media', async () => {
  // Commas, semicolons, colons, quotes and brackets have a meaning in a filter graph. `$&` has one
  // in the replacement text of `String.replace`, where it would insert the placeholder again.
  const logo = await makePicture("a,b;c:'[$&].png", '32x32');
  await chat.handleMediaSelect([{ uri: logo }]);
  const graph = 'movie={{INPUT_2}}[a];movie={{INPUT_2}}[b];[in][a]overlay[c];[c][b]overlay';
  const mark = { args: command('-vf', graph), input_index: 0 };
  await run(mark);
  expect(result()?.width).toBe(320);

  // Leaves only the clip, so `{{INPUT_2}}` no longer refers to anything and the same command must
  // be refused.
  for (const { id } of chat.state.mediaList.slice(1)) chat.removeMedia(id);
  await run(mark);
  expect(result()).toBeUndefined();
});

// The cases fail at different stages. The clip lasts one second, so a start at 9 leaves nothing to
// write, and the chain breaks in its second step, when the first has already produced a file.
it.each<[string, ExecuteInstruction]>([
  ['a refused instruction', { args: ['-i', '{{INPUT}}', '-y', '{{INPUT_1}}'] }],
  ['an extension that holds a filter', { ...halve, output_ext: 'x,negate.mp4' }],
  ['bytes that are no media', { args: command('-an', '-f', 'rawvideo') }],
  ['a range behind the end', { args: command('-ss', '9') }],
  ['a chain that breaks', { type: 'chain', steps: [halve, { args: command('-vf', 'crop=9999') }] }],
])('reports %s, deletes its files and keeps the last result', async (_, instruction) => {
  await run(halve);
  // Taken after a good run, so that the comparison below shows both that the old result survives
  // and that no new file is left.
  const [good, files] = [result(), outputs()];
  await run(instruction);
  expect(sent.at(-1)).toMatchObject({
    user_message: '__ERROR_FEEDBACK__',
    error_feedback: { failed_args: instruction.args ?? [], retry_count: 0 },
  });
  expect([result(), outputs(), chat.state.isExecuting]).toEqual([good, files, false]);
  expect(existsSync(good!.local_path)).toBe(true);
  // This message has no result of its own, and saving from it must not fall back on the good
  // result of the earlier run.
  await chat.handleButtonAction({ type: 'save_to_album' }, chat.state.messages.at(-2));
  expect(toasts.at(-1)).toBe('没有可保存的文件');
});

it.each([
  ['cancelExecution', ['request 1', '__ERROR_FEEDBACK__']],
  ['unload', ['request 1']],
] as const)('starts no FFmpeg after %s during the preparation', async (stop, messages) => {
  const files = outputs();
  // The microtask lets the code that set `isExecuting` continue first, so the stop arrives while
  // the run is being prepared. The method is passed without its object and has to work that way. A
  // cancelled run is still reported to the server, while a closed chat sends nothing more.
  when(
    () => chat.state.isExecuting,
    () => queueMicrotask(chat[stop]),
  );
  await run(halve);
  expect([outputs(), messagesSent(), toasts]).toEqual([files, messages, []]);
});

it('cancels a run that fills the storage, and deletes all of its files', async () => {
  const isWritten = () => sideFolders().some((name) => existsSync(`${cacheDir}/${name}/big.yuv`));
  const space = vi.spyOn(fileSystem, 'freeSpace');
  // Storage looks ample until FFmpeg has created its first file, and then nearly full. This lets
  // the run start and forces it to be stopped midway.
  space.mockImplementation(async () => (isWritten() ? 1e6 : 1e10));
  const raw = ['-f', 'rawvideo', '-y'];
  // The `color` source never ends, so the run is over only when it is cancelled. It writes two
  // files, one under a plain name and one next to the output path, and both must be deleted.
  await run({ args: ['-f', 'lavfi', '-i', 'color', ...raw, 'big.yuv', ...raw, '{{OUTPUT}}x'] });
  space.mockRestore();
  expect(sent.at(-1)?.error_feedback?.error_logs).toContain('No space left');
  expect(sideFolders()).toEqual([]);
});

it('cancels a run without an end', async () => {
  // Tiny frames at one per second, again from an endless source. The error must name `-t`, the
  // FFmpeg option that limits the duration.
  await run({ args: ['-f', 'lavfi', '-i', 'color=s=16x16:r=1', '-y', '{{OUTPUT}}'] });
  expect(sent.at(-1)?.error_feedback?.error_logs).toContain('-t');
});

it('asks before it ends a run, or deletes a result that was not saved', async () => {
  // Collects the answers in order: nothing to lose yet, a run in progress, a result that is not
  // saved, and the same result after saving. Only the two in the middle hold the user back.
  const asks = [chat.beforeBack()];
  const running = run(halve);
  await when(() => chat.state.isExecuting);
  asks.push(chat.beforeBack());
  await running;
  asks.push(chat.beforeBack());
  await chat.handleButtonAction({ type: 'save_to_album' });
  expect([...asks, chat.beforeBack()]).toEqual([false, true, true, false]);
});

it('a command can read a file that an earlier one wrote', async () => {
  // The command names its output itself instead of using `{{OUTPUT}}`, and the next one reads it
  // under the same plain name. Files written this way must stay available between the runs of a
  // chat.
  await run({ args: ['-i', '{{INPUT}}', '-vf', 'palettegen', '-y', 'palette.png'] });
  const graph = ['-i', 'palette.png', '-lavfi', 'paletteuse'];
  await run({ args: command(...graph), output_ext: 'gif' });
  expect(result()?.format).toBe('gif');
});

it('accepts an animated WebP as a result, although FFmpeg cannot read it', async () => {
  const options = ['-vf', 'fps=8,scale=200:-1', '-c:v', 'libwebp', '-loop', '0', '-an'];
  await run({ args: command(...options), output_ext: 'webp' });
  // A rejected result would have added an error feedback message here.
  expect(messagesSent()).toEqual(['request 1']);
  expect(existsSync(chat.state.output.path!)).toBe(true);
});

it('warns instead of confirming when it saves the result of half a photo', async () => {
  const photo = await makePicture('half.jpg');
  const save = () => chat.handleButtonAction({ type: 'save_to_album' });
  // The first pass writes the photo back whole and gets the normal confirmation. The second keeps
  // half of its bytes, which still yields a result but must bring the warning.
  for (const share of [1, 0.5]) {
    const bytes = readFileSync(photo);
    writeFileSync(photo, bytes.subarray(0, bytes.length * share));
    chat.removeMedia(chat.state.mediaList[0]!.id);
    await chat.handleMediaSelect([{ uri: photo }]);
    await run({ ...halve, output_ext: 'jpg' });
    await save();
  }
  expect(toasts).toEqual(['已保存到相册', '所选素材已损坏，请检查保存的内容']);
});

it("each message shows and saves its own run's result, also of messages sent together", async () => {
  replies.done = { messages: [{ image_placeholder: '{{OUTPUT}}' }] };
  // Each run gets its own extension, which shows later whose result a message refers to.
  const runTo = (output_ext: string) =>
    run({ ...halve, output_ext, on_complete: { send_message: 'done' } });
  await Promise.all([runTo('mov'), runTo('mp4')]);
  await runTo('m4v');
  const album = `${cacheDir}/../DCIM/Camera`;
  const extension = (path?: string) => path?.slice(-3);
  const found: unknown[] = [];
  for (const message of chat.state.messages.filter(({ items }) => items[0]?.image_placeholder)) {
    const before = readdirSync(album);
    await chat.handleButtonAction({ type: 'save_to_album' }, message);
    // The file that was not in the album before the press is the one just saved.
    const saved = readdirSync(album).find((name) => !before.includes(name));
    found.push([extension(chat.state.imagePathOf(message.items[0]!)), extension(saved)]);
  }
  expect(found).toEqual(['mov', 'mp4', 'm4v'].map((name) => [name, name]));
});

it('stops an endless loop of instructions from the server', async () => {
  const execute = vi.spyOn(InstructionExecutor.prototype, 'execute');
  // Every run succeeds at once without FFmpeg, and each success sends `more`, whose reply holds
  // the same instruction again. Only a limit in the chat can end this.
  execute.mockResolvedValue({ success: true });
  const again = { ...halve, on_complete: { send_message: 'more' } };
  replies.more = { execute: again };
  await run(again);
  execute.mockRestore();
  expect(sent.at(-1)?.error_feedback?.error_logs).toContain('Too many');
  expect(chat.state.isExecuting).toBe(false);
});

it('sends the follow-up messages of a chain, and keeps the result if the last one fails', async () => {
  const still = { args: command('-frames:v', '1'), output_ext: 'jpg' };
  replies.done = {
    execute: { ...halve, output_ext: 'png', on_complete: { send_message: 'lost' } },
  };
  await run(
    { type: 'chain', steps: [halve, still], on_complete: { send_message: 'done' } },
    { messages: [{ type: 'image', image_placeholder: '{{OUTPUT}}' }] },
  );
  // The chain gives one follow-up after its last step, not one per step. The reply to `done`
  // starts another run, whose own follow-up `lost` has no reply and fails.
  expect(messagesSent()).toEqual(['request 2', 'done', 'lost']);
  // The context lists the outputs of both steps, and the width of 160 is half of the clip's 320.
  expect(sent[1]).toMatchObject({
    execution_context: { outputs: [{ name: '步骤1', type: 'video' }, { type: 'image' }] },
    output_result: { width: 160 },
  });
  expect(toasts).toEqual(['发送失败，请重试']);
  // The failed message must not cost the user the picture that was made before it, so the last
  // message still has a button that saves it.
  expect(result()?.local_path).toMatch(/png$/);
  const last = chat.state.messages.at(-1);
  await chat.handleButtonAction(last?.ui?.buttons?.[0]?.action, last);
  expect(toasts.at(-1)).toBe('已保存到相册');
  // The first reply keeps showing the still from its own chain, although a newer result exists by
  // now.
  expect(chat.state.imagePathOf(chat.state.messages[1]!.items[0]!)).toMatch(/jpg$/);
});

it('shows default messages if the server is unreachable', async () => {
  // Also removes the reply to the error feedback, so the chat has to explain the failed run in its
  // own words.
  replies = {};
  await chat.loadWelcome();
  await run({ args: command('-vf', 'crop=9999') });
  expect(chat.state.messages[0]?.items[0]?.content).toContain('媒体处理助手');
  expect(chat.state.messages.at(-1)?.items[0]?.content).toBe('❌ 处理失败');
  expect(sent.at(-1)?.error_feedback?.error_logs).toContain('crop');
  chat.resetSession();
  expect(chat.state.messages).toEqual([]);
});
