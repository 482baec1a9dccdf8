const names = Object.keys(require('./src/platform/settings.json'));

/** Puts the settings of this build where the phone's code reads them. */
function settings({ types }) {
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

/**
 * Gives every class field without an initial value one: `undefined`, as the language says and Vite does.
 * React Native's preset drops such a field, and MobX, which looks once at what an instance has, never observes it.
 */
const keepFields = ({ types }) => ({
  visitor: {
    Class({ node }, { filename }) {
      if (filename.includes('node_modules')) return;
      for (const field of node.body.body) {
        if (!types.isClassProperty(field) || field.value || field.abstract) continue;
        field.definite = false;
        field.value = types.buildUndefinedNode();
      }
    },
  },
});

module.exports = {
  presets: ['module:@react-native/babel-preset'],
  plugins: [settings, keepFields],
};
