import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';

const usualPlaces = [
  '/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc',
  '/usr/share/fonts/noto-cjk/NotoSansCJK-Regular.ttc',
  '/usr/share/fonts/google-noto-sans-cjk-fonts/NotoSansCJK-Regular.ttc',
  '/System/Library/Fonts/PingFang.ttc',
  '/System/Library/Fonts/Hiragino Sans GB.ttc',
];

function anyInstalled() {
  try {
    const list = ['-f', '%{file}\n', ':lang=zh-cn:scalable=true'];
    const files = execFileSync('fc-list', list, { encoding: 'utf8', stdio: 'pipe' });
    return files.split('\n').sort().find(Boolean);
  } catch {
    // fontconfig is not installed everywhere.
  }
}

/** File of a font with Chinese characters, without which FFmpeg draws empty boxes. */
export const chineseFont = () => usualPlaces.find(existsSync) ?? anyInstalled();
