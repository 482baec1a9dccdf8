// Loaded by the measured pages and called by e2e/bench/benchPage.ts.
let times: number[] = [];
let request = 0;

function startFrames(): void {
  times = [];
  request = requestAnimationFrame(function next(now) {
    times.push(now);
    request = requestAnimationFrame(next);
  });
}

/**
 * Returns the fraction of dropped frames since the start, and the longest wait for one, counted in
 * frames.
 */
function stopFrames() {
  cancelAnimationFrame(request);
  const gaps = times.slice(1).map((time, index) => time - times[index]!);
  const frame = [...gaps].sort((a, b) => a - b)[Math.floor(gaps.length / 4)]!;
  const missing = gaps.reduce((sum, gap) => sum + Math.max(0, Math.round(gap / frame) - 1), 0);
  return { share: missing / (gaps.length + missing), longest: Math.max(...gaps) / frame };
}

/** Replaces the page by a long list of plain elements, to measure the machine's own limit. */
function showPlainElements(): void {
  const rows = '<p style="height:40px">视频</p>'.repeat(5000);
  document.body.innerHTML = `<div style="height:100%;overflow-y:auto">${rows}</div>`;
}

export const watch = { startFrames, stopFrames, showPlainElements };
declare global {
  var frameWatch: typeof watch;
}
globalThis.frameWatch = watch;
