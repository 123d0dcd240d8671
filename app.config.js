// A gallery is a folder of pages that show widgets with their states: an app of its own that is never shipped.
const root = process.env.GALLERY;

module.exports = ({ config }) => (root ? { ...config, plugins: [['expo-router', { root }]] } : config);
