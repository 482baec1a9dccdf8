/*
 * Builds the whole upload page as one HTML string, with the style sheet and the script placed
 * inside it. The script finds its elements by the ids `drop`, `chooser`, `uploads` and `card`, so
 * a renamed id has to change there too.
 */
import { DEFAULT_WIFI_UPLOAD_PAGE_CONFIG, type WifiUploadPageConfig } from './pageConfig';
import { uploadPageScript } from './uploadPageScript';
import { uploadPageStyle } from './uploadPageStyle';

/**
 * Turns the four characters into numeric references, so `<` becomes `&#60;`. Single quotes stay as
 * they are, so attributes must be written in double quotes.
 */
const escaped = (text: string): string =>
  text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** A self-contained page, because the other device may have no internet access. */
export function getUploadPageHtml(
  config: WifiUploadPageConfig = DEFAULT_WIFI_UPLOAD_PAGE_CONFIG,
): string {
  // The default replaces only undefined; an empty text stays empty.
  const { tipText = DEFAULT_WIFI_UPLOAD_PAGE_CONFIG.tipText } = config;
  // The script stands last because it looks up its elements as soon as it runs.
  return `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<title>${escaped(config.pageTitle)} - 文件上传</title>
<style>${uploadPageStyle}</style>
</head>
<body>
<main>
<header><h1>${escaped(config.pageTitle)}</h1><p>${escaped(config.headerDesc)}</p></header>
<section id="drop">
<div class="folder">📁</div>
<p class="main">${escaped(config.mainText)}</p>
<p>${escaped(config.subText)}</p>
<button type="button">${escaped(config.buttonText)}</button>
</section>
<input id="chooser" type="file" accept="${escaped(config.accept)}" hidden>
<section id="uploads"></section>
<p class="tip">${escaped(tipText)}</p>
</main>
<template id="card"><article class="upload"><p class="name"></p><progress max="100" value="0"></progress><p class="status">上传中...</p></article></template>
<script>${uploadPageScript}</script>
</body>
</html>`;
}
