const { join } = require('node:path');
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  resolver: {
    resolveRequest: (context, name, platform) =>
      context.resolveRequest(context, name.replace(/^@\//, `${join(__dirname, 'src')}/`), platform),
  },
});
