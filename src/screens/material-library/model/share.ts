import { shareText } from '@/media';
import { AppConfig } from '@/services/AppConfig';
import { reportFailure } from '@/services/request';

/** `finding` completes the sentence about what the user has found. */
export function shareFinding(title: string, finding: string): void {
  const lines = [
    `【Tamble】${title}`,
    `我在 App「首页-素材」发现了${finding}，推荐你也看看`,
    AppConfig.WebsiteUrl,
  ];
  shareText({ title, text: lines.join('\n') }).catch((error) => reportFailure(error, '分享失败'));
}
