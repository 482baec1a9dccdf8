const { join } = require('node:path');
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  transformer: {
    // Features register with the layers below when they load, so nothing may wait for its first use.
    getTransformOptions: async () => ({ transform: { inlineRequires: false } }),
  },
  resolver: {
    resolveRequest: (context, name, platform) =>
      context.resolveRequest(context, name.replace(/^@\//, `${join(__dirname, 'src')}/`), platform),
  },
});
