import { rmSync } from 'node:fs'
import { ownSettings } from './settings.mjs'
import { bundle, Foreseen, step } from './tools.mjs'

/** Bundles the app for phones, with the engine's byte code, to see that it can be done. */
export async function main() {
  const failed = []
  for (const platform of ['android', 'ios']) {
    step(`Bundling for ${platform === 'ios' ? 'iOS' : 'Android'}`)
    const folder = `dist/${platform}`
    rmSync(folder, { recursive: true, force: true })
    if (!(await bundle(platform, folder, ownSettings()))) failed.push(platform)
  }
  if (failed.length) throw new Foreseen(`No bundle for ${failed.join(' and ')}; the lines above say why.`)
}
