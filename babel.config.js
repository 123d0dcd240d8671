// The compiler works only on components that ask for it with 'use memo': it would keep translated texts
// that come from module state long after the language has changed.
module.exports = api => {
  const isTest = api.env('test');
  return {
    presets: [
      ['babel-preset-expo', { 'react-compiler': { compilationMode: 'annotation', panicThreshold: 'all_errors' } }],
    ],
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
