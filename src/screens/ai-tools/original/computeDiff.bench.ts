/*
 * Prints the time and the peak memory growth of one diff at the largest table size that
 * computeDiff accepts, 5,000 by 5,000 cells.
 */
import { computeDiff } from './computeDiff.ts';

const textOf = (length: number) =>
  Array.from({ length }, () => String.fromCharCode(0x4e00 + Math.random() * 500)).join('');

const [source, rewritten] = [textOf(5000), textOf(5000)];
const before = process.resourceUsage().maxRSS;
const start = performance.now();
computeDiff(source, rewritten);
const time = performance.now() - start;
/**
 * This assumes maxRSS in kilobytes, as Node.js reports it.
 */
const megabytes = (process.resourceUsage().maxRSS - before) / 1024;
console.log(
  `diff of 5,000 characters: ${time.toFixed(0)} ms (at most 300), ${megabytes.toFixed(1)} MB (at most 100)`,
);
