/*
 * Draws the tab bar button, the back arrow and the home screen's labels. Tabs come in pairs, on
 * and off: each table is flattened into name and picture entries, which `home` turns into one
 * record together with its single pictures. `words` makes all of these tabs, so a change to it
 * shows in the home and search tabs alike.
 */
import { ground, line, sparkle } from './shapes';
import { at, blue, type Drawings, ink, sky, svg, white } from './svg';
import { chain, microphone } from './things';
import { letters, slogan, tab, title } from './words';

export const tabbar: Drawings = {
  source: svg(
    75,
    39,
    ground(75, 39, sky, 19.5),
    at(20.5, 19.5, chain(white, 6), { size: 0.4, turn: -45 }),
    letters('提取', 15.5, { x: 48.5, y: 25, color: white, weight: 900 }),
  ),
};

export const back: Drawings = {
  back: svg(9, 16, line('M7.6 1.5L1.3 8l6.3 6.5', ink, 1.9)),
};

/**
 * One size serves the picture and the tab inside it, so the tab fills its file.
 */
const words = (text: string, width: number, height: number, isOn: boolean) =>
  svg(width, height, tab(text, isOn, width, height));

/** The tabs of the home screen are narrower while another one is chosen. */
const homeTabs = Object.entries({
  recommend: { text: '推荐', on: 55, off: 46 },
  media: { text: '素材', on: 55, off: 46 },
  zhubo: { text: '主播', on: 55, off: 46 },
  image: { text: '图片提示词', on: 118, off: 99 },
  text: { text: '文案提示词', on: 118, off: 100 },
}).flatMap(([name, { text, on, off }]) => [
  [`tab_${name}_on`, words(text, on, 32, true)],
  [`tab_${name}_off`, words(text, off, 32, false)],
]);

/**
 * The names count from 1 by position: the second text becomes `search_tab_2_on` and
 * `search_tab_2_off`. Reordering the texts changes which file shows which label.
 */
const searchTabs = ['热门工具', '热门主播', '热门素材'].flatMap((text, i) => [
  [`search_tab_${i + 1}_on`, words(text, 85, 28, true)],
  [`search_tab_${i + 1}_off`, words(text, 85, 28, false)],
]);

/**
 * Entries written after the spread win over tabs of the same name, so keep the names apart.
 */
export const home: Drawings = {
  ...Object.fromEntries([...homeTabs, ...searchTabs]),
  search_button: svg(
    52,
    34,
    ground(52, 34, sky, 17),
    letters('搜索', 14, { x: 26, y: 22, color: white, weight: 900 }),
  ),
  anchor_title: svg(
    89,
    96,
    at(44.5, 27, microphone(), { size: 0.68 }),
    at(68, 17, sparkle(11, blue, 'fill-opacity=".5"')),
    title('热门主播', { x: 10.5, baseline: 68, size: 17 }),
    slogan('去挑选 ›', 18, 84, 10, white),
  ),
};
