// Writes THIRD_PARTY_NOTICES.md with the licences of all packages that are bundled into the app.
import { writeFileSync } from 'node:fs';
import { loadConfig, runBuild } from 'metro';
import { build } from 'vite';
import { packagesOf } from './packages.mjs';
import { ensurePages, pageSources } from './pages.mjs';
import { loadSettings } from './settings.mjs';

const introduction = `# Third-party notices

Made by \`npm run notices\` from the packages that are bundled into the app: for the phone, for the browser, and into the pages that it shows in web views.

Not bundled, but used:

- \`exifreader\` (MPL-2.0) runs in the local phone only, unchanged, and reaches no user's phone.
- FFmpeg is not part of this repository. A native shell brings its own build, whose options decide between the LGPL and the GPL; whoever ships the shell has to meet that licence.

## Bundled packages
`;

// Also changes to the project's folder, on which the relative paths below depend.
loadSettings();
await ensurePages();
/**
 * Reads the lists that ensurePages has just brought up to date; both builds below add their own
 * files.
 */
const files = pageSources();
/** @type {import('vite').Plugin} */
const listModules = {
  name: 'list-modules',
  // Runs although the build writes nothing to disk; it only collects the paths of the bundled
  // modules.
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type === 'chunk') files.push(...file.moduleIds);
    }
  },
};
await build({ logLevel: 'warn', build: { write: false }, plugins: [listModules] });
const { map } = await runBuild(await loadConfig(), {
  entry: 'index.ts',
  platform: 'android',
  minify: false,
  sourceMap: true,
  sourceMapUrl: 'map',
});
// Metro's source map names the files that went into the phone's bundle.
files.push(...JSON.parse(map).sources);

/** Groups packages with the same licence text. @type {Map<string, string[]>} */
const namesByText = new Map();
// Paths outside node_modules drop out here, and a package folder found in several bundles counts
// once.
for (const { name, license, text } of packagesOf(files)) {
  const names = namesByText.get(text) ?? [];
  // Two packages with an identical text end up as two lines above one copy of it.
  namesByText.set(text, [...names, `- ${name} (${license})`]);
}
/**
 * A map keeps its order and packagesOf sorts by name, so sections follow their first package's
 * name.
 */
const sections = [...namesByText].map(
  ([text, names]) =>
    `${names.join('\n')}\n\n${text ? `\`\`\`text\n${text}\n\`\`\`` : 'These bring no text of their licence.'}\n`,
);
writeFileSync('THIRD_PARTY_NOTICES.md', [introduction, ...sections].join('\n'));
