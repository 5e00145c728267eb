// Bundles the chart page with its chart library into one text module, so that the page can be loaded inline.
// Whatever bundles, type-checks or tests the app calls this first; it takes a fraction of a second.
const { readFileSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')

const root = join(__dirname, '..')
const target = join(root, 'src/chart/page.generated.ts')

function textOf(file) {
  try {
    return readFileSync(file, 'utf8')
  } catch {
    return undefined
  }
}

exports.buildChartPage = () => {
  const notice = textOf(join(root, 'node_modules/klinecharts/NOTICE')) ?? ''
  const license = 'Apache License 2.0, https://www.apache.org/licenses/LICENSE-2.0'
  const { outputFiles } = require('esbuild').buildSync({
    absWorkingDir: root,
    entryPoints: ['src/chart/page/main.ts'],
    bundle: true,
    minify: true,
    format: 'iife',
    target: ['chrome80', 'safari15'],
    charset: 'ascii',
    legalComments: 'none',
    banner: {
      js: `/* ${notice
        .trim()
        .split(/\s*\n\s*/)
        .join(', ')}: ${license} */`,
    },
    write: false,
  })
  const script = outputFiles[0].text.replaceAll('</script', '<\\/script').replaceAll('<!--', '<\\!--')
  const text = `export default ${JSON.stringify(script)}\n`
  if (textOf(target) !== text) writeFileSync(target, text) // a file written anew would be bundled anew
}

if (require.main === module) exports.buildChartPage()
