import { register as download } from '@/screens/download/register';
import { register as prompt } from '@/screens/prompt/register';
import { register as quickFloat } from '@/screens/quick-float/register';
import { register as sniff } from '@/screens/sniff/register';
import { register as sourceParse } from '@/screens/source-parse/register';
import { register as taskCenter } from '@/screens/task-center/register';
import { register as textParse } from '@/screens/text-parse/register';
import { register as wechatVideo } from '@/screens/wechat-video/register';

/** What features hang into the layers below them. All of it has run before the tab bar shows. */
export const registrations = [
  download,
  prompt,
  quickFloat,
  sniff,
  sourceParse,
  wechatVideo,
  taskCenter,
  textParse,
];
