import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { pages } from './scripts/pages.mjs';
import { pictures } from './scripts/vitePictures.ts';

const extensions = [
  '.web.tsx',
  '.web.ts',
  '.web.jsx',
  '.web.js',
  '.mjs',
  '.js',
  '.mts',
  '.ts',
  '.jsx',
  '.tsx',
  '.json',
];
const source = fileURLToPath(new URL('./src/', import.meta.url));
const seam = `${source}platform/react-native/index.web.ts`;

// Pre-bundled dependencies import the same module as the app, instead of packing a copy with its own state.
const oneSeam = {
  name: 'one-seam',
  resolveId: {
    filter: { id: /^react-native$/ },
    handler: (_id: string, _importer: string | undefined, { kind }: { kind: string }) =>
      kind === 'require-call' ? { id: '\0seam' } : { id: seam, external: 'absolute' as const },
  },
  load: { filter: { id: /^\0seam$/ }, handler: () => 'export * from "react-native";' },
};

export default defineConfig(({ mode }) => ({
  plugins: [react(), pictures, pages],
  // Two that run at once must not share what one of them rebuilds.
  cacheDir: `node_modules/.vite/${process.env.PORT ?? 'default'}`,
  resolve: {
    alias: [
      { find: /^react-native$/, replacement: seam },
      { find: /^@\//, replacement: source },
    ],
    extensions,
  },
  optimizeDeps: {
    // Found late, a dependency makes the page load anew.
    include: [
      'react-native-web',
      'react-dom/client',
      'lottie-web/build/player/lottie_light',
      'qr/decode.js',
    ],
    rolldownOptions: { plugins: [oneSeam], resolve: { extensions } },
  },
  build: {
    outDir: process.env.WEB_DIR ?? 'dist/web',
    emptyOutDir: true,
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 4000,
    rolldownOptions: {
      // An index only passes names on: whoever takes one of them does not load the others.
      treeshake: { moduleSideEffects: [{ test: /\/src\/.*\/index\.ts$/, sideEffects: false }] },
      output: {
        // The first script lists every other script and picture, so their names are short.
        chunkFileNames: 'assets/[hash].js',
        assetFileNames: 'assets/[hash][extname]',
        // The browser reads these side by side, each on a thread of its own. An exception while a script
        // loads (react-native-web tries rules that this browser lacks) makes it read that whole script again.
        codeSplitting: {
          groups: [
            { name: 'react', test: /node_modules.(react|react-dom)[\\/]/, tags: ['$initial'] },
            { name: 'native', test: /node_modules.react-native-web[\\/]/, tags: ['$initial'] },
            { name: 'packages', test: /node_modules/, tags: ['$initial'] },
            { name: 'app', tags: ['$initial'] },
          ],
        },
      },
    },
  },
  define: {
    __DEV__: JSON.stringify(mode !== 'production'),
    global: 'globalThis',
  },
}));
