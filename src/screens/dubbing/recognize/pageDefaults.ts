/*
 * Builds the URLs of hosted pictures and supplies fallback example links.
 */
import { AppConfig } from '@/services/AppConfig';

/**
 * The CDN base is read at each call and must not end with a slash.
 */
export const hostedPicture = (name: string): string =>
  `${AppConfig.ImageCdnUrl}/tamble/imgs/peiyin/${name}`;

/** Used until the server's configuration is loaded. */
export const DEFAULT_EXAMPLE_LINKS = [
  '3.28 Kp:/ 十分钟就能上桌的番茄鸡蛋面 #家常菜 https://v.qiantan.example.com/ok/noodles/ 复制此链接，打开浅滩，直接观看视频！',
  '7.41 bA:/ 港口的清晨，比城市先醒来 #旅行 #治愈 https://v.qiantan.example.com/ok/harbour/ 复制此链接，打开浅滩，直接观看视频！',
  '5.06 Wd:/ 小橘到家的第一天 https://v.qiantan.example.com/ok/kitten/ 复制此链接，打开浅滩，直接观看视频！',
];
