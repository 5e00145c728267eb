import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { findBrowser } from './browser.mjs'
import { buildChartPage } from './build-chart-page.js'
import { sandboxSettings } from './settings.mjs'
import { run, step, tool } from './tools.mjs'
import { webBuild } from './web.mjs'

const output = 'test-output'

async function unitTests(patterns) {
  const file = `${output}/jest.json`
  // Jest compares whole paths, and the project may lie below a folder of that name.
  const root = process.cwd().replace(/[^\w/]/g, '\\$&')
  const files = patterns.map(pattern => `^${root}/.*${pattern}`)
  const isGood = await tool('jest', ['--passWithNoTests', '--json', `--outputFile=${file}`, ...files])
  try {
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(readFileSync(file, 'utf8'))
    return { passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites }
  } catch {
    return { passed: 0, failed: isGood ? 0 : 1 }
  }
}

async function browserTests(patterns) {
  const files = readdirSync('e2e', { recursive: true })
    .filter(name => name.endsWith('.test.ts'))
    .map(name => `e2e/${name}`)
    .filter(name => !patterns.length || patterns.some(pattern => name.includes(pattern)))
    .sort((a, b) => b.includes('flows') - a.includes('flows')) // these take longest
  if (!files.length) return { passed: 0, failed: 0 }
  const CHROMIUM = await findBrowser()
  const WEB_BUILD = await webBuild(sandboxSettings())
  step('Browser tests')
  const report = `${output}/browser.tap`
  const reporters = [
    ...['--test-reporter=spec', '--test-reporter-destination=stdout'],
    ...['--test-reporter=tap', `--test-reporter-destination=${report}`],
  ]
  // More browsers at once only wait for each other.
  const args = ['--import', 'tsx', '--test', '--test-concurrency=4', ...reporters, ...files]
  const isGood = await run(process.execPath, args, { CHROMIUM, WEB_BUILD })
  const text = readFileSync(report, 'utf8')
  const count = name => Number(new RegExp(`^# ${name} (\\d+)$`, 'm').exec(text)?.[1] ?? 0)
  const failed = count('fail') + count('cancelled')
  return { passed: count('pass'), failed: isGood ? failed : Math.max(failed, 1) }
}

/** All checks; with patterns, only the tests in files whose path holds one of them. */
export async function main(patterns) {
  rmSync(output, { recursive: true, force: true })
  mkdirSync(output)
  buildChartPage()
  const results = []
  const check = async (name, isGood) => {
    if (!(await isGood)) results.push({ name, passed: 0, failed: 1 })
  }
  if (!patterns.length) {
    step('Types')
    await check('types', tool('tsc', ['--noEmit']))
    step('Lint')
    await check('lint', tool('biome', ['check']))
    await check('order of folders', run(process.execPath, ['scripts/lint-order.mjs']))
    await check('steps left out', run(process.execPath, ['scripts/lint-steps.mjs']))
  }
  step('Unit and component tests')
  results.push({ name: 'unit and component tests', ...(await unitTests(patterns)) })
  const inBrowser = await browserTests(patterns).catch(error => {
    console.error(error.isForeseen ? error.message : error)
    return { passed: 0, failed: 1 }
  })
  results.push({ name: 'browser tests', ...inBrowser })

  const sum = key => results.reduce((total, result) => total + result[key], 0)
  const bad = results.filter(({ failed }) => failed).map(({ name }) => name)
  console.log(bad.length ? `\nNot right: ${bad.join(', ')}` : '\nAll is well')
  console.log(`${sum('passed')} passed, ${sum('failed')} failed`)
  process.exitCode = bad.length ? 1 : 0
}
