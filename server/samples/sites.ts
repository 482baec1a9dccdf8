/*
 * Holds small web pages for trying out how media can be found in a page. They differ in when the
 * address of the media appears: in the markup, after a click, through a script that reads a
 * playlist, on scrolling, or after a login. Most addresses come from `open`, while `travel` spells
 * them relative to the page on purpose. The scripts run in the visitor's browser, so `${}` in them
 * is filled in beforehand.
 */
import { mediaAddress } from '../media/make.ts';

const open = (file: string) => mediaAddress(`open/${file}`);

/**
 * Twelve images, three for each of four scenes. The address is only in `data-src`, so the browser
 * requests nothing until the script of the `album` page copies it to `src`. The minimum height
 * matters: without it the empty images would collapse and many would be in view at once, which
 * would load them together.
 */
const album = ['lake', 'beach', 'camping', 'coffee']
  .flatMap((clip) => [1, 2, 3].map((n) => open(`${clip}-${n}.jpg`)))
  .map(
    (url) => `<img data-src="${url}" alt="" style="display:block;min-height:200px;margin:8px 0">`,
  )
  .join('');

/**
 * Only `title`, `shows` and `body` are required; the optional fields are for pages that restrict
 * embedding or need a login.
 */
export interface SitePage {
  title: string;
  /** What this page is for testing. */
  shows: string;
  /**
   * HTML, inserted without escaping by the templates below, including inline scripts.
   */
  body: string;
  /**
   * Header names and values for this page. `studio` uses them to forbid framing, in both the older
   * and the newer form.
   */
  headers?: Record<string, string>;
  /** Replaces `body` for visitors with the login cookie. */
  forMembers?: string;
}

/** Pages that embed media in the same ways as real sites. */
export const sitePages: Record<string, SitePage> = {
  post: {
    title: '港口的清晨',
    shows: '视频、图片和音频都写在页面里',
    body: `<video controls playsinline src="${open('harbour-480.mp4')}" poster="${open('harbour.jpg')}"></video>
      <p>凌晨四点半的渔港，第一船鱼靠岸。</p>
      <img src="${open('harbour-1.jpg')}" alt=""><img src="${open('harbour-2.jpg')}" alt="">
      <audio controls src="${open('harbour.mp3')}"></audio>`,
  },
  player: {
    title: '小猫的午后',
    shows: '点了播放，脚本才给出视频地址',
    body: `<p><button>开始播放</button></p><video controls playsinline width="100%"></video>
      <script>document.querySelector('button').onclick = () => {
        const video = document.querySelector('video');
        video.src = '${open('kitten-480.mp4')}';
        video.play();
      };</script>`,
  },
  live: {
    title: '直播回放',
    shows: '脚本读取 M3U8 播放列表和分片',
    body: `<p id="state">正在读取播放列表…</p>
      <script>(async () => {
        const playlist = '${open('harbour-480.hls/index.m3u8')}';
        const parts = (await (await fetch(playlist)).text()).match(/^[^#\\s].*/gm);
        for (const part of parts) await (await fetch(new URL(part, playlist).href)).blob();
        document.querySelector('#state').textContent = '已缓冲 ' + parts.length + ' 个分片';
      })();</script>`,
  },
  album: {
    title: '周末相册',
    shows: '图片滚动到眼前才加载',
    body: `${album}<script>const lazy = new IntersectionObserver((entries) => {
        for (const { isIntersecting, target } of entries) if (isIntersecting) target.src = target.dataset.src;
      });
      for (const image of document.images) lazy.observe(image);</script>`,
  },
  travel: {
    title: '坐电车看海',
    shows: '视频、封面和图片都用相对地址',
    body: `<video controls playsinline poster="../media/open/tram.jpg"><source src="../media/open/tram-480.mp4"></video>
      <img src="/media/open/tram-1.jpg" alt="">`,
  },
  studio: {
    title: '陶艺工作室',
    shows: '禁止被其他页面嵌入',
    headers: { 'x-frame-options': 'DENY', 'content-security-policy': "frame-ancestors 'none'" },
    body: `<video controls playsinline src="${open('pottery-480.mp4')}"></video>`,
  },
  members: {
    title: '会员课堂',
    shows: '登录后（Cookie）才能看到视频',
    body: '<p>这节课只对会员开放。</p><form method="post"><button>登录</button></form>',
    forMembers: `<p>欢迎回来。</p><video controls playsinline src="${open('noodles-480.mp4')}"></video>`,
  },
};
