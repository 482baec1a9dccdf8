/*
 * Holds the help articles by category and derives the tabs, the web pages and the search results
 * from that one table. Tabs and articles are numbered by their position, starting at 1, and the
 * numbers link the parts: a tab's cid selects its questions, and each question opens the page
 * named after its article.
 */
import { address } from '../host/address.ts';
import { picture } from '../pictures/picture.ts';

/** Text of the cover, the question and the answer. */
type Article = [topic: string, title: string, answer: string];

const articles: Record<string, Article[]> = {
  常用: [
    [
      '复制链接',
      '如何复制作品链接？',
      '在原平台打开作品，点「分享」，再点「复制链接」。回到本应用，链接会被自动识别；整段分享文字可以直接粘贴。',
    ],
    [
      '保存位置',
      '保存的视频在哪里能找到？',
      '视频和图片在系统相册里，音频在手机「下载」文件夹的 Tamble 目录中。「下载管理」里也能打开每一条记录。',
    ],
    [
      '文件命名',
      '下载的文件名太长，能不能改成按时间或者 MD5 自动命名？',
      '打开「我的 - 功能设置 - 下载设置 - 文件命名规则」。新的规则从下一次下载开始生效。',
    ],
    [
      '获得积分',
      '积分怎么获得？',
      '点「我的」左上角的积分进入积分中心，每日签到和完成任务都能获得积分。任务失败时，扣除的积分会自动退回。',
    ],
    [
      '清除缓存',
      '清除缓存会删掉我的作品吗？',
      '不会。它只删除临时文件；相册里的内容和还没有完成的下载都会保留。',
    ],
    [
      '意见反馈',
      '反馈之后在哪里看回复？',
      '打开「我的 - 反馈意见 - 反馈记录」。有新回复时会显示红点，可以在详情里继续追问。',
    ],
  ],
  链接提取: [
    [
      '提取失败',
      '提取失败是什么原因？',
      '多半是作品已删除、设为私密或链接不完整。先在原平台确认能打开，再重新复制，或者换一条线路重试。',
    ],
    [
      '没有声音',
      '为什么保存的视频没有声音？',
      '部分高清视频的画面和声音是分开的。在「功能设置 - 转码设置」里开启自动合并音视频，再重新下载。',
    ],
    [
      '主页提取',
      '怎样提取作者主页的全部作品？',
      '复制作者主页的链接，粘贴到主页提取里，勾选需要的作品后一起保存。',
    ],
    [
      '批量提取',
      '怎样一次提取多个链接？',
      '在批量提取里每行粘贴一个链接，也可以从文件导入。结果可以一起保存，或导出为表格。',
    ],
  ],
  转文字: [
    [
      '转成文字',
      '哪些内容可以转成文字？',
      '作品链接、本地视频、音频和录屏都可以；图片里的文字也能识别。',
    ],
    ['导出字幕', '如何导出字幕文件？', '打开转写结果，点导出并选择 SRT。只要文字时选择 TXT。'],
    ['修改文字', '识别结果有错别字怎么改？', '在结果的字幕页里编辑那一行，改完再导出。'],
  ],
  配音: [
    [
      '停顿语速',
      '如何调整停顿和语速？',
      '把光标放到需要停顿的位置，在键盘上方的工具栏插入停顿；选中一段文字可以单独调整它的语速。',
    ],
    [
      '多音字',
      '多音字读错了怎么办？',
      '选中那个字，点工具栏里的多音字，选择正确的读音后重新合成。',
    ],
    [
      '声音克隆',
      '怎样克隆自己的声音？',
      '在配音页切换到声音克隆，找个安静的地方朗读给出的文字，提交后即可在主播里选用。',
    ],
  ],
  账号: [
    [
      '更换手机',
      '怎样更换绑定的手机号？',
      '打开「我的 - 账号管理 - 手机号」，输入新号码和收到的验证码。已绑定其他账号的号码不能使用。',
    ],
    [
      '注销账号',
      '注销账号后还能恢复吗？',
      '提交后有 7 天等待期，期间重新登录并点「放弃注销」即可恢复；之后账号、积分和云端记录将无法恢复。',
    ],
    [
      '电脑登录',
      '如何登录电脑端？',
      '点「我的」右上角的「扫码登录」扫描电脑上的二维码，或在「口令登录」里生成口令，到电脑上输入。',
    ],
  ],
};

/**
 * Flattened in the order of the categories, so the first article on link extraction, after six
 * common ones, is help-7. Inserting an article renames the pages of those behind it.
 */
const all = Object.values(articles).flat();
/**
 * Looks the article up by identity, so it needs the array from the table itself; a copy would give
 * help-0.
 */
const pageName = (article: Article) => `help-${all.indexOf(article) + 1}`;

export const helpTabs = Object.keys(articles).map((title, index) => ({ cid: index + 1, title }));

/**
 * The answer becomes part of the HTML, so characters such as < would have to be escaped in the
 * table.
 */
export const helpPages = Object.fromEntries(
  all.map((article) => [pageName(article), { title: article[1], body: `<p>${article[2]}</p>` }]),
);

function describe(article: Article) {
  const [topic, title] = article;
  const url = `${address}/pages/${pageName(article)}`;
  return {
    title,
    image: picture('helpCover', { text: topic }),
    icon: picture('avatar', { text: '棠' }),
    author: '客服小棠',
    actions: [{ type: 'webview', value: { url, title: topic } }],
  };
}

/**
 * Undoes the offset of the cid: 1 reads index 0. A cid that is missing, not a number or out of
 * range gives an empty list.
 */
export const questionsOf = (cid: unknown) =>
  (Object.values(articles)[Number(cid) - 1] ?? []).map(describe);

/**
 * Searches topic, title and answer for the words as one piece and with exact case, so "MD5" finds
 * the article on file names but "md5" doesn't. An empty search matches all articles.
 */
export const findQuestions = (words: unknown) =>
  all.filter((article) => article.some((text) => text.includes(String(words)))).map(describe);
