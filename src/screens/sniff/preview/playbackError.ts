/** The players of the platforms fill different fields. */
export interface PlaybackError {
  code?: number;
  localizedDescription?: string;
  errorString?: string;
  error?: string;
  message?: string;
  domain?: string;
  errorCode?: string | number;
}

/**
 * The first matching group wins, so a text with both "404" and "network" counts as an expired
 * link.
 */
export function playbackErrorMessage(error: PlaybackError = {}): string {
  const { code = 0, errorCode = '' } = error;
  // `??` skips missing fields but not empty strings.
  const told = error.localizedDescription ?? error.errorString ?? error.error ?? error.message;
  const text = told?.toLowerCase() ?? '';
  const domain = error.domain?.toLowerCase() ?? '';
  // The default code 0 is in none of the groups. errorCode may be a number or a string, hence the
  // template.
  if (
    [-1100, 404, 410, 403].includes(code) ||
    /404|410|403|forbidden|expired|invalid.*url|resource.*not.*found/s.test(text) ||
    /404|403/.test(`${errorCode}`)
  ) {
    return '链接已失效或已过期，可尝试保存到相册';
  }
  if (
    domain === 'nsurlerrordomain' ||
    /timeout|timed out|network|not connected|offline|无法连接/.test(text) ||
    [-1009, -1001, -1005].includes(code)
  ) {
    return '网络不畅，请检查网络后重试；也可直接保存到相册';
  }
  // The range includes both ends: -11850 matches, -11799 doesn't.
  if (
    domain.includes('avfoundation') ||
    /format|codec|unsupported|decode|mediatype/.test(text) ||
    (code >= -11900 && code <= -11800)
  ) {
    return '当前格式无法播放，可尝试保存到相册用其他应用打开';
  }
  return '播放失败，可尝试保存到相册';
}
