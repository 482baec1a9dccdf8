/*
 * Tests that the result of a later run does not replace the files of earlier replies.
 */
import { expect, it } from 'vitest';
import { OUTPUT } from '../instructions/InstructionExecutor';
import { ChatState } from './ChatState';

it.each([false, true])('earlier replies keep their files (reply deleted: %s)', (isDeleted) => {
  const state = new ChatState();
  const outputAt = (output_path: string) => ({ success: true, output_path, placeholder: OUTPUT });
  const reply = (content: string) =>
    state.appendAssistantReply({ messages: [{ type: 'text', content }] });
  state.keepResult(outputAt('/cut.mp4'), reply('剪好了'));
  reply('现在可以保存');
  const running = reply('正在变速');
  if (isDeleted) state.removeMessage(running);
  // With the reply present, it gets `/fast.mp4` and the two before it keep `/cut.mp4`. With it
  // deleted, both remaining replies still keep `/cut.mp4`.
  state.keepResult(outputAt('/fast.mp4'), running);
  const files = state.messages.map(({ output = state.output }) => output.path);
  expect(files).toEqual(['/cut.mp4', '/cut.mp4', ...(isDeleted ? [] : ['/fast.mp4'])]);
});
