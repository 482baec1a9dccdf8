/**
 * Shared texts to paste into the app, with their results. The word after the host determines the
 * outcome.
 */
export const links = {
  qualities: {
    shows: '一条视频，四档清晰度，带封面、音频和文案',
    text: '3.28 复制打开浅滩，看看【小满的厨房】的作品 十分钟就能上桌的番茄鸡蛋面 https://v.qiantan.example.com/ok/noodles/ 复制此链接，打开浅滩，直接观看视频！',
  },
  overseas: {
    shows: '海外视频：高清版本无声，音频另附，含 WEBM',
    text: 'https://northpier.example.com/ok/tram?feature=share',
  },
  gallery: {
    shows: '九张图片的图文笔记',
    text: '阿茶在路上发布了一篇纸鸢笔记，快来看吧！😆 周末露营清单 😆 https://www.zhiyuan.example.com/ok/camping 复制本条信息，打开【纸鸢】查看精彩内容！',
  },
  video: { shows: '一条视频，只有一档清晰度', text: 'https://v.qiantan.example.com/ok/kitten/' },
  audio: { shows: '只有音频', text: '晚风电台 第128期 https://mailang.example.com/ok/radio' },
  guarded: {
    shows: '视频要带请求头才能播放和下载',
    text: 'https://v.qiantan.example.com/ok/harbour/',
  },
  clips: { shows: '一个帖子里有三段视频', text: 'https://v.qiantan.example.com/ok/pottery/' },
  playlist: { shows: 'M3U8 直播回放', text: 'https://live.qiantan.example.com/ok/live' },
  text: { shows: '只有文案', text: 'https://www.zhiyuan.example.com/ok/poem' },
  bare: { shows: '只有视频地址，其余字段为空', text: 'https://v.qiantan.example.com/ok/bare' },
  author: {
    shows: '作者主页，46 个作品，分页',
    text: 'https://www.qiantan.example.com/ok/user/xiaoman',
  },
  bigAuthor: {
    shows: '作者主页，2000 个作品',
    text: 'https://www.qiantan.example.com/ok/user/laochen',
  },
  pendingAuthor: {
    shows: '作者主页，作品需要逐个提取，其中有失败的',
    text: 'https://www.zhiyuan.example.com/ok/user/acha',
  },
  slow: {
    shows: '提取较慢（5 秒），下载也慢，可以试暂停和继续',
    text: 'https://v.qiantan.example.com/slow/noodles/',
  },
  fail: { shows: '提取失败，说明原因', text: 'https://v.qiantan.example.com/fail/noodles/' },
  sniff: { shows: '提取失败，可以嗅探网页', text: 'https://v.qiantan.example.com/sniff/noodles/' },
  gone: {
    shows: '提取成功，但视频已被删除，下载失败',
    text: 'https://v.qiantan.example.com/gone/noodles/',
  },
  line: { shows: '只有换到备用线路才能提取', text: 'https://v.qiantan.example.com/line/noodles/' },
  dialog: {
    shows: '成功，并弹出说明对话框',
    text: 'https://v.qiantan.example.com/dialog/noodles/',
  },
  poster: { shows: '成功，并弹出活动海报', text: 'https://v.qiantan.example.com/poster/noodles/' },
  award: { shows: '成功，并获得积分奖励', text: 'https://v.qiantan.example.com/award/noodles/' },
  ticket: {
    shows: '成功，并获得高倍券奖励',
    text: 'https://v.qiantan.example.com/ticket/noodles/',
  },
  push: { shows: '成功，顶部出现消息横幅', text: 'https://v.qiantan.example.com/push/noodles/' },
  credits: { shows: '积分不足', text: 'https://v.qiantan.example.com/credits/noodles/' },
  quota: { shows: '今日次数已用完', text: 'https://v.qiantan.example.com/quota/noodles/' },
  error: { shows: '服务器报错', text: 'https://v.qiantan.example.com/error/noodles/' },
  login: { shows: '登录已失效', text: 'https://v.qiantan.example.com/login/noodles/' },
  lost: { shows: '一直没有回应，直到超时', text: 'https://v.qiantan.example.com/lost/noodles/' },
} satisfies Record<string, { shows: string; text: string }>;
