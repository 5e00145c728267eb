const { createHash } = require('node:crypto')
const { readFileSync } = require('node:fs')
const { join } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')
const { buildChartPage } = require('./scripts/build-chart-page')

buildChartPage()

const config = getDefaultConfig(__dirname)
config.resolver.assetExts.push('woff2')

// The bundler writes the build's settings into the scripts, but doesn't look at them when it reuses a translated file.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = createHash('sha256')
  .update(JSON.stringify(settings.sort()))
  .update(readFileSync(join(__dirname, 'app.config.js')))
  .digest('hex')

module.exports = config
