import { randomHex } from '../random';
import { unixSeconds } from '../unixSeconds';
import { Session } from '../user/session';
import { extensionOf } from './localFile';
import { type UploadResult, uploadToOss } from './uploadToOss';

/** Scenes whose folder in the bucket has another name. */
const folders: Record<string, string | undefined> = {
  'video-wm-remover': 'video-wm',
  'ai-video-split': 'video-shot',
  'ai-image-baokuanfengmian': 'ai-image',
  'ai-image-yijuhuagaitu': 'ai-image',
  'ai-image-tushengwanwu': 'ai-image',
  'ai-image-product': 'ai-image',
  'ai-image-jimengqushuiyin': 'ai-qushuiyin',
  'ai-image-doubaoqushuiyin': 'ai-qushuiyin',
};

const taken = new Map<string, number>();

/** File names contain the current second, so each file of a folder gets a second of its own. */
function freeSecond(folder: string): number {
  const second = Math.max(unixSeconds(), (taken.get(folder) ?? 0) + 1);
  taken.set(folder, second);
  return second;
}

/** Uploads a user's file for a feature ("feedback", "image-translate", …). */
export function uploadFile(options: {
  filePath: string;
  scene: string;
  assetIsVideo?: boolean;
}): Promise<UploadResult> {
  const { filePath, scene, assetIsVideo } = options;
  const folder = folders[scene] ?? scene;
  const user = Session.shared().userInfo?.user_code;
  const second = freeSecond(folder);
  // Users who are not logged in all share the name "unknown".
  const name = user ? `${user}_${second}` : `unknown_${second}_${randomHex(8)}`;
  const objectKey = `userdata/${folder}/${name}.${extensionOf(filePath, assetIsVideo)}`;
  return uploadToOss({ apiSource: 'aliyun', objectKey, filePath, assetIsVideo });
}
