import { readFile } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
import type { Files } from './router'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.map': 'application/json',
}

/** Serves the files of a folder, and its `index.html` at "/". */
export const filesOf =
  (root: string): Files =>
  async (path, response) => {
    const file = path === '/' ? 'index.html' : normalize(path).replace(/^([/\\]|\.\.)+/, '')
    try {
      const content = await readFile(join(root, file))
      // The names of the built scripts change with their content; the page itself is always asked for anew.
      const isBuilt = path.startsWith('/_expo/') || path.startsWith('/assets/')
      response
        .writeHead(200, {
          'content-type': types[extname(file)] ?? 'application/octet-stream',
          'cache-control': isBuilt ? 'public, max-age=31536000, immutable' : 'no-cache',
        })
        .end(content)
      return true
    } catch {
      return false
    }
  }
