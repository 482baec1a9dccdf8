// Messages for when the server is unreachable.
import type { ChatReply, MessageItem } from '../types';

/**
 * The controls before any reply has brought its own. They have no quick options; the welcome reply
 * adds those.
 */
export const STARTING_UI = {
  input: { placeholder: '选择媒体文件后，告诉我你想做什么...', enabled: true },
};

/**
 * The user reads `label`, while `prompt` is the full request. These four are shared by the replies
 * below.
 */
const compress = { id: 'compress', icon: '🗜️', label: '压缩', prompt: '压缩这个视频' };
const trim = { id: 'trim', icon: '✂️', label: '裁剪', prompt: '裁剪视频' };
const watermark = { id: 'watermark', icon: '💧', label: '水印', prompt: '添加水印' };
const convert = { id: 'convert', icon: '🔄', label: '转格式', prompt: '转换格式' };

/**
 * Makes one item of all lines; an empty string between them gives a blank line.
 */
export const textItem = (...lines: string[]): MessageItem => ({
  type: 'text',
  content: lines.join('\n'),
});

export const errorItem = (content: string): MessageItem => ({
  type: 'error',
  content,
  style: { background: '#FFEBEE' },
});

/**
 * Its `ui` replaces the whole previous one, so the starting input has to be included again.
 */
export const welcomeReply: ChatReply = {
  task_id: 'welcome',
  messages: [
    textItem(
      '👋 你好！我是你的媒体处理助手。',
      '',
      '选择一个视频、音频或图片，告诉我你想做什么，比如：',
      '• 压缩这个视频',
      '• 裁掉前面10秒',
      '• 添加水印',
      '• 转成MP3',
    ),
  ],
  ui: { ...STARTING_UI, quick_options: [compress, trim, watermark, convert] },
};

/**
 * Added as a notice, so the state's own controls stay as they are. Its quick options still appear,
 * because those of the latest assistant message take precedence.
 */
export const runFailedReply: ChatReply = {
  messages: [
    errorItem('❌ 处理失败'),
    textItem('抱歉，处理过程中遇到了问题。你可以换个方式描述你的需求，或使用其他工具。'),
  ],
  ui: {
    buttons: [{ id: 'cancel', label: '好的', style: 'primary', action: { type: 'cancel' } }],
    input: { placeholder: '换个说法试试...', enabled: true },
    quick_options: [compress, trim, convert],
  },
};

/**
 * After a chain the first button saves all of its files, otherwise the single result. Sharing
 * covers one file in both cases.
 */
export const runDoneReply = (isChain: boolean): ChatReply => ({
  messages: [{ type: 'result', content: '处理完成', style: { icon: '✅' } }],
  ui: {
    buttons: [
      {
        id: 'save',
        label: isChain ? '全部保存' : '保存',
        style: 'primary',
        action: { type: isChain ? 'save_all_to_album' : 'save_to_album' },
      },
      { id: 'share', label: '分享', action: { type: 'share' } },
    ],
  },
});

/**
 * Repeats the failure, because this reply replaces all items of the notice that showed it first.
 */
export const saveFailedReply = (failure: MessageItem, path: string): ChatReply => ({
  messages: [
    failure,
    textItem(
      '可能的原因:',
      '• 存储空间不足',
      '• 文件格式不被相册支持',
      '• 权限不足',
      '',
      '建议:',
      '• 检查存储空间',
      '• 尝试分享文件到其他应用',
    ),
  ],
  ui: {
    buttons: [
      {
        id: 'share_alt',
        label: '📤 分享到其他应用',
        style: 'primary',
        action: { type: 'share', path },
      },
    ],
  },
});
