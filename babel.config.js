module.exports = api => ({
  presets: ['babel-preset-expo'],
  // Node's test sandbox knows no `import()`.
  plugins: api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [],
})
