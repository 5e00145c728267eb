// The embed scripts of the outside widget service. Each reads its settings from its own text and fills its container.
import { pages } from './outside'

/** `hours` from now; `country` and `importance` (-1 to 1) are what the calendar's settings choose by. */
type Entry = { hours: number; text: string; note: string; country?: string; importance?: number }

/**
 * Negative hours lie in the past. These entries have no country or importance, so they pass only
 * while the settings hold no such filter: a filter would compare its values with "undefined".
 */
const timeline: Entry[] = [
  { hours: -0.3, note: 'XAUUSD', text: 'Gold holds near its high of the week while the dollar softens' },
  { hours: -1.2, note: 'EURUSD', text: 'Euro steady ahead of the central bank’s minutes' },
  { hours: -2.5, note: 'USOil', text: 'Oil slips as stocks at the delivery point rise for a third week' },
  { hours: -4, note: 'USDJPY', text: 'Yen gains after machinery orders beat forecasts' },
  { hours: -6.5, note: 'NAS100', text: 'Stock indices open higher, led by chip makers' },
  { hours: -8, note: 'GBPUSD', text: 'Sterling firms as wage growth stays above forecasts' },
  { hours: -11, note: 'XAGUSD', text: 'Silver follows industrial metals higher' },
  { hours: -14, note: 'AUDUSD', text: 'Australian dollar eases before the jobs report' },
]
/**
 * Importance runs from -1 to 1, and adding one turns it into an index: `event(3.5, 'us', 0, …)`
 * takes index 1 and gets the note "US · medium".
 */
const event = (hours: number, country: string, importance: number, text: string): Entry => {
  const weight = ['low', 'medium', 'high'][importance + 1]
  return { hours, country, importance, text, note: `${country.toUpperCase()} · ${weight}` }
}
/**
 * Kept in order of time by hand, since the script shows the entries as they stand and sorts
 * nothing.
 */
const events = [
  event(1, 'eu', 1, 'Consumer prices, final reading'),
  event(2, 'ch', 1, 'Swiss interest-rate decision'),
  event(3.5, 'us', 0, 'Initial jobless claims'),
  event(4, 'us', -1, 'Four-week bill auction'),
  event(5, 'us', 0, 'Crude oil stocks'),
  event(9, 'au', 1, 'Employment change'),
  event(12, 'jp', 0, 'Trade balance'),
  event(17, 'gb', 1, 'Retail sales'),
  event(19, 'de', 0, 'Producer prices'),
  event(23, 'ca', 0, 'Housing starts'),
]

/**
 * Title and entries are written into the text here; everything else runs in the browser.
 * `document.currentScript` is set only while the script first runs, so it is read at once. The
 * script's own text has to be JSON, and its parent has to contain an element whose class ends in
 * "__widget". A filter is a list with commas: "0,1" keeps medium and high, and a missing or empty
 * one keeps everything. Times are shown in the browser's own time zone.
 */
const script = (title: string, entries: Entry[]) => `(() => {
  const { textContent, parentElement } = document.currentScript
  const { width, height, colorTheme, importanceFilter, countryFilter } = JSON.parse(textContent)
  const passes = (filter, value) => !filter || filter.split(',').includes(String(value))
  const rows = ${JSON.stringify(entries)}
    .filter(({ importance, country }) => passes(importanceFilter, importance) && passes(countryFilter, country))
    .map(({ hours, note, text }) => {
      const time = new Date(Date.now() + hours * 3600000).toTimeString().slice(0, 5)
      return '<article style="padding:10px 0;border-top:1px solid #e4e4e4"><small style="color:#666">' + time + ' · ' + note + '</small><br>' + text + '</article>'
    })
  const widget = parentElement.querySelector('[class$="__widget"]')
  widget.tabIndex = 0
  widget.style.cssText = 'box-sizing:border-box;overflow:auto;padding:0 16px;font:14px/1.45 system-ui,sans-serif'
  Object.assign(widget.style, { width, height }, colorTheme === 'light' ? { background: '#fff', color: '#1c1c1c' } : { background: '#1c1c1c', color: '#fff' })
  widget.innerHTML = '<h2 style="font-size:16px;margin:12px 0">${title}</h2>' + rows.join('')
})()`

// The server finds this page by the first part of the path, so one entry serves every script under
// `widgets`. Any name but `events.js` gets the top stories.
pages.set('widgets', ({ pathname }) =>
  pathname.endsWith('/events.js') ? script('Economic calendar', events) : script('Top stories', timeline),
)
