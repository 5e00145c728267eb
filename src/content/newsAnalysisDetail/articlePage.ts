import { isNumber, isRecord } from '@/core/util/is'

const darkRules = `body { color: white } a { color: #0091FF } p, span { color: white !important }
table, th, td { border-color: white !important }`

// The script takes the vertical scrolling away, so that a page whose scripts don't run can still be read to its end.
const reportHeight = `(function () {
  document.documentElement.style.overflowY = 'hidden'
  function report() {
    if (document.body) window.ReactNativeWebView.postMessage(JSON.stringify({ height: document.body.scrollHeight }))
  }
  addEventListener('load', report)
  for (const ms of [100, 500, 1000]) setTimeout(report, ms)
})()`

/** The whole page around an article's HTML. It tells the app how high it is. */
export const articlePage = (content: string, isDark: boolean) => `<!doctype html><html><head>
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<style>
html { overflow-x: auto }
body { display: flow-root; margin: 0; padding: 0; font: 15px/1.6 system-ui, sans-serif; color: #1C1C1C }
img { width: 100% !important; height: auto !important }
${isDark ? darkRules : ''}
</style>
<script>${reportHeight}</script>
</head><body>${content}</body></html>`

/** The height that a message of the page reports, if any. */
export function heightIn(message: string) {
  try {
    const report: unknown = JSON.parse(message)
    return isRecord(report) && isNumber(report.height) && report.height > 0 ? report.height : undefined
  } catch {
    console.log('NewsAnalysisDetail: the page sent a message that is no JSON')
    return undefined
  }
}
