import { rmSync } from 'node:fs'
import { madeUpSettings } from './native/checkSettings.js'
import { makeProject } from './native.mjs'
import { bundle, Foreseen, step } from './tools.mjs'

/** Does for both kinds of phone what a build for the stores needs and this machine can: byte code and native project. */
export async function main() {
  const settings = madeUpSettings()
  for (const platform of ['android', 'ios']) {
    step(`Bundling for ${platform === 'ios' ? 'iOS' : 'Android'}`)
    const folder = `dist/${platform}`
    rmSync(folder, { recursive: true, force: true })
    if (!(await bundle(platform, folder, settings))) throw new Foreseen('No bundle; the lines above say why.')
    await makeProject(platform, settings)
  }
}
