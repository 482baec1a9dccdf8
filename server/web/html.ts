/** Returns a short web page that is readable on a phone. */
export const html = (title: string, body: string) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { max-width: 720px; margin: 0 auto; padding: 20px 18px 48px; font: 15px/1.8 "PingFang SC", "Noto Sans CJK SC", sans-serif; color: #2a3342; background: #fff; }
  h1 { font-size: 22px; } h2 { font-size: 17px; margin-top: 28px; }
  a { color: #2388ff; } small { color: #7a8699; }
  section { background: #f5f9ff; border-radius: 14px; padding: 12px 16px; margin: 12px 0; }
  code { word-break: break-all; user-select: all; }
  button { border: 0; border-radius: 16px; padding: 6px 14px; background: #2388ff; color: #fff; font: inherit; font-size: 13px; }
  video, img { max-width: 100%; border-radius: 12px; }
</style>
<h1>${title}</h1>
${body}
</html>`;
