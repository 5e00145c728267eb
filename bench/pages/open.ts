/*
 * Bundles a page in memory with esbuild, loads it into an empty browser page and returns what its
 * global `measure` gives. The bundle is closed in a function of its own, so a page must put
 * `measure` on `globalThis` itself. The result crosses from the browser to Node and has to be
 * plain data.
 */
import { build } from 'esbuild'
import { openBrowser, phone } from '../../e2e/app'

/** Runs the `measure` of one of these pages, which are made of the app's own modules as the browser has them. */
export async function measurePage<Result>(file: string, mode: 'production' | 'development' = 'production') {
  const { outputFiles } = await build({
    entryPoints: [`bench/pages/${file}`],
    bundle: true,
    write: false,
    minify: mode === 'production',
    format: 'iife',
    target: 'es2022',
    jsx: 'automatic',
    loader: { '.js': 'jsx', '.woff2': 'dataurl' },
    mainFields: ['browser', 'module', 'main'],
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
    alias: { 'react-native': 'react-native-web', 'sockjs-client': './bench/pages/socket.ts' },
    define: {
      global: 'globalThis',
      __DEV__: String(mode === 'development'),
      'process.env': '{}',
      'process.env.EXPO_OS': '"web"',
      'process.env.NODE_ENV': JSON.stringify(mode),
    },
  })
  const context = await (await openBrowser()).newContext(phone)
  const page = await context.newPage()
  // The element must exist before the script is added, for pages that render into `root`.
  await page.setContent('<div id="root"></div>')
  await page.addScriptTag({ content: outputFiles[0]?.text })
  const result = (await page.evaluate('measure()')) as Result
  await context.close()
  return result
}
