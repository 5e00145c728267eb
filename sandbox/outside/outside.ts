// The pages that the app shows but doesn't own: the web client centre, news and the calendar. They have a port, and so
// an origin, of their own, as in real life.
import { createServer } from 'node:http'
import type { Call } from '../router'

export const inert = (text: string) => text.replace(/[&<>"']/g, c => `&#${c.charCodeAt(0)};`)

export const page = (title: string, body: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${inert(title)}</title>
<style>
  body { margin: 0; padding: 16px; font: 16px/1.5 system-ui, sans-serif; color: #1c1c1c; background: #fff }
  h1 { margin: 0 0 12px; font-size: 22px }
  dt { color: #666; font-size: 14px }
  dd { margin: 0 0 8px }
  article { padding: 12px 0; border-top: 1px solid #ddd }
  time { color: #666; font-size: 14px }
</style>
${body}
</html>`

/** Where an invitation link leads without the app. */
const invitation = ({ searchParams }: URL) =>
  page(
    'Open an account',
    `<h1>Open an account with Korvel</h1><p>You have been invited with the code <b>${inert(searchParams.get('token') ?? '')}</b>.</p>
<p>Open this link on a phone that has the Korvel app, or enter the code there when you register.</p>`,
  )
const home = () =>
  page('Client centre', '<h1>Client centre</h1><p>Choose a deposit, withdrawal or transfer in the app.</p>')

const hoursAgo = (hours: number) =>
  new Date(Date.now() - hours * 3_600_000).toISOString().slice(0, 16).replace('T', ' ')
/** Inside a browser frame a page tells its height by itself; a native web view measures it from outside. */
const tellHeight = `<script>
  addEventListener('load', () => parent !== window && parent.postMessage(String(document.body.scrollHeight), '*'))
</script>`
function list(title: string, rows: [hours: number, text: string][]) {
  const articles = rows.map(([hours, text]) => `<article><time>${hoursAgo(hours)} UTC</time><br>${text}</article>`)
  return page(title, `<h1>${title}</h1>${articles.join('')}${tellHeight}`)
}

const news = () =>
  list('News', [
    [0.3, 'Gold holds near its high of the week while the dollar softens'],
    [1.2, 'Euro steady ahead of the central bank’s minutes'],
    [2.5, 'Oil slips as stocks at the delivery point rise for a third week'],
    [4, 'Yen gains after machinery orders beat forecasts'],
    [6.5, 'Stock indices open higher, led by chip makers'],
  ])
const calendar = () =>
  list('Calendar', [
    [-1, 'EUR: consumer prices, final reading'],
    [-3.5, 'USD: initial jobless claims'],
    [-5, 'USD: crude oil stocks'],
    [-9, 'AUD: employment change'],
  ])

/** By the first or last part of their path. */
export const pages = new Map<string, (url: URL) => string>([
  ['news', news],
  ['calendar', calendar],
  ['account-open-landing-mobile', invitation],
])

export const outsideServer = createServer((request, response) => {
  const url = new URL(request.url ?? '/', 'http://outside')
  const parts = url.pathname.split('/')
  const content = (pages.get(parts[1] ?? '') ?? pages.get(parts.at(-1) ?? '') ?? home)(url)
  const text = url.pathname.endsWith('.js') ? 'text/javascript' : 'text/html'
  const type = content.startsWith('%PDF-') ? 'application/pdf' : `${text}; charset=utf-8`
  response.writeHead(200, { 'content-type': type, 'cache-control': 'no-store' }).end(content)
})

/** The address of the outside pages for whoever makes this call: a phone knows this machine by another name. */
export function outsideOf({ headers }: Pick<Call, 'headers'>) {
  const address = outsideServer.address()
  const { hostname } = new URL(`http://${headers.host ?? 'localhost'}`)
  return `http://${hostname}:${typeof address === 'object' && address?.port}`
}
