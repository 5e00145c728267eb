import { config } from '@/core/config'

export type NewsKind = 'news' | 'calender'

/** Whether the service's script has come. */
export type WidgetState = 'there' | 'failed'
export const isWidgetState = (text: string): text is WidgetState => text === 'there' || text === 'failed'
const tell = (text: WidgetState) => `window.ReactNativeWebView.postMessage('${text}')`

const look = { width: '100%', height: '100%', colorTheme: 'light', isTransparent: false, locale: 'en' }
const widgets = {
  news: { ...look, feedMode: 'all_symbols', displayMode: 'regular' },
  calender: {
    ...look,
    importanceFilter: '0,1',
    countryFilter: 'ar,au,br,ca,cn,fr,de,in,id,it,jp,kr,mx,ru,sa,za,tr,gb,us,eu',
  },
}

/**
 * The page that embeds a widget of the outside service. Its script finds its settings in its own text. The page tells
 * its `WidgetState`.
 */
export function widgetPage(kind: NewsKind) {
  const script = kind === 'news' ? config.NEWS_WIDGET_SCRIPT : config.CALENDAR_WIDGET_SCRIPT
  const name = config.WIDGET_CONTAINER_CLASS
  return `<!doctype html><html><head>
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, .${name} { height: 100%; margin: 0 }</style>
</head><body><div class="${name}"><div class="${name}__widget"></div>
<script src="${script}" async onload="${tell('there')}" onerror="${tell('failed')}">${JSON.stringify(widgets[kind])}</script>
</div></body></html>`
}

const removeAdvert = "var advert = document.getElementById('promo_client'); if (advert) advert.remove()"

/** Runs in one of the broker's own pages and tells the app how high that is. */
export const measuringScript = (kind: NewsKind) => `(function () {
  function report() {
    if (document.body) window.ReactNativeWebView.postMessage(String(document.body.scrollHeight))
  }
  function whenLoaded(step) {
    if (document.readyState === 'complete') step()
    else addEventListener('load', step)
  }
  report()
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', report)
  whenLoaded(function () {
    ${kind === 'news' ? removeAdvert : ''}
    setTimeout(report, 500)
  })
})(); true`
