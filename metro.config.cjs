const { createHash } = require('node:crypto');
const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');

const settings = Object.keys(require('./src/platform/settings.json')).map(
  (name) => process.env[name],
);

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  // Metro does not see that these change, and would take modules from its cache that were built with others.
  cacheVersion: createHash('sha1')
    .update(JSON.stringify(settings))
    .update(readFileSync(join(__dirname, 'babel.config.cjs')))
    .digest('hex'),
  transformer: {
    // Modules run in the order of their imports, as in the browser, where the app is tested.
    getTransformOptions: async () => ({ transform: { inlineRequires: false } }),
  },
  resolver: {
    // JSON last, as in the browser: Metro's own order takes settings.json for settings.ts.
    sourceExts: ['js', 'jsx', 'ts', 'tsx', 'json'],
    resolveRequest: (context, name, platform) =>
      context.resolveRequest(context, name.replace(/^@\//, `${join(__dirname, 'src')}/`), platform),
  },
});
