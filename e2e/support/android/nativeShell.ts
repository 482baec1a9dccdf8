import { readFileSync } from 'node:fs';

const [modules = '', views = ''] = readFileSync('docs/native-shell.md', 'utf8').split(
  '\n## Views\n',
);
const rowsOf = (table: string) => [...table.matchAll(/^\| (`\w+`.*?) +\| *(.*?) *\|/gm)];
const namesIn = (cell = '') => [...cell.matchAll(/`(\w+)`/g)].map(([, name]) => name);

const ownModules = rowsOf(modules)
  .filter(([, , need]) => need !== 'browser only')
  .flatMap(([, cell]) => namesIn(cell));
const ownViews = rowsOf(views).flatMap(([, cell]) => namesIn(cell));
/** Views of React Native and of the packages that the shell links. */
const linkedViews = /^(RCT|Android|RNS|RNC|RNGestureHandler|LottieAnimationView$)/;

/** Whether a shell that was built by its documentation has the module. */
export const hasModule = (name: string): boolean => ownModules.includes(name);
export const hasView = (name: string): boolean => linkedViews.test(name) || ownViews.includes(name);
