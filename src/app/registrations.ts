import { register as download } from '@/screens/download/register';
import { register as dubbing } from '@/screens/dubbing/register';
import { register as prompt } from '@/screens/prompt/register';
import { register as quickFloat } from '@/screens/quick-float/register';
import { register as sniff } from '@/screens/sniff/register';
import { register as sourceParse } from '@/screens/source-parse/register';
import { register as taskCenter } from '@/screens/task-center/register';
import { register as textParse } from '@/screens/text-parse/register';
import { register as wechatVideo } from '@/screens/wechat-video/register';

/**
 * Functions that connect the features to the lower layers. All of them run before the tab bar is
 * shown.
 */
export const registrations = [
  download,
  dubbing,
  prompt,
  quickFloat,
  sniff,
  sourceParse,
  wechatVideo,
  taskCenter,
  textParse,
];
