const names = Object.keys(require('./src/platform/settings.json'));

/** Puts the settings of this build where the phone's code reads them. */
function settings({ types }) {
  const missing = names.filter((name) => !process.env[name]);
  if (missing.length) throw new Error(`Set ${missing.join(', ')} to build the phone's bundle`);
  const values = Object.fromEntries(names.map((name) => [name, process.env[name]]));
  return {
    visitor: {
      Identifier(path) {
        if (path.node.name === '__SETTINGS__' && path.isReferencedIdentifier()) {
          path.replaceWith(types.valueToNode(values));
        }
      },
    },
  };
}

module.exports = { presets: ['module:@react-native/babel-preset'], plugins: [settings] };
