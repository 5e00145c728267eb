// The sandbox draws its own pictures.

import { Picture } from '../router'
import { type Bar, barsOf, instrument, type TimeScale } from './market'

/**
 * Every replaced character becomes a numeric reference, so `&` turns into `&#38;`. One pass does
 * all five; replacing them one after another could escape the `&` of references already written.
 */
const inert = (text: string) => text.replace(/[&<>"']/g, c => `&#${c.charCodeAt(0)};`)
const svg = (width: number, height: number, body: string) =>
  new Picture(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="-apple-system, 'Segoe UI', Roboto, 'Noto Sans CJK SC', 'Noto Sans SC', sans-serif">${body}</svg>`,
  )

/**
 * The first colour of a pair is the gradient's start in the bottom left corner, the second its end
 * in the top right.
 */
const tones = {
  red: ['#7A0A12', '#E30E18'],
  blue: ['#14213D', '#3363AF'],
  gold: ['#3A2A12', '#B98532'],
  green: ['#0E2F1F', '#1B7A43'],
  grey: ['#1C1C1C', '#4B4B52'],
} as const
export type Tone = keyof typeof tones

/** Breaks a text into lines. Chinese breaks anywhere, other languages between words. */
function wrap(text: string, most: number) {
  // Measured in Latin letters: a character above U+2E80 counts 1.9, so '黄金 AB' is 3.8 + 3 = 6.8
  // wide. It is an estimate, as no font is at hand to measure with.
  const width = (part: string) => [...part].reduce((sum, c) => sum + (c.charCodeAt(0) > 0x2e80 ? 1.9 : 1), 0)
  const lines = ['']
  // A piece is one Chinese character, a word with the spaces after it, or leading spaces. An empty
  // text matches nothing and comes back as one empty line.
  for (const piece of text.match(/[\u2e80-\uffff]|[^\s\u2e80-\uffff]+\s*|\s+/g) ?? []) {
    const line = lines.at(-1) ?? ''
    // Spaces at the end don't count towards the width. Closing Chinese punctuation stays on its
    // line even when that is full, since a line must not begin with it.
    const isFull = width(line + piece.trimEnd()) > most && !/^[，。！、？」]/.test(piece)
    if (isFull) lines.push(piece)
    else lines[lines.length - 1] = line + piece
  }
  return lines
}
/**
 * `y` is the baseline of the first line; each further one lies 1.25 times the font size lower.
 */
const texts = (lines: string[], x: number, y: number, size: number, attributes: string) =>
  lines
    .map(
      (line, i) => `<text x="${x}" y="${y + i * size * 1.25}" font-size="${size}" ${attributes}>${inert(line)}</text>`,
    )
    .join('')

const backdrop = (tone: Tone, width: number, height: number, hasBars = true) => {
  const [dark, light] = tones[tone]
  const bars = Array.from({ length: 14 }, (_, i) => {
    // The heights only look random: 30, 73, 66 and so on, the same in every picture. The last term
    // makes the bars taller towards the right.
    const tall = 30 + ((i * 37) % 50) + i * 6
    const x = width * 0.58 + i * (width * 0.03)
    const y = height * 0.86 - i * (height * 0.045) - tall / 2
    return `<path d="M${x + 8} ${y - 14}V${y + tall + 14}" stroke="#fff" stroke-width="2"/><rect x="${x}" y="${y}" width="16" height="${tall}" rx="2" fill="#fff"/>`
  })
  return `<defs><linearGradient id="g" x1="0" y1="1" x2="1" y2="0"><stop stop-color="${dark}"/><stop offset="1" stop-color="${light}"/></linearGradient></defs>
<rect width="${width}" height="${height}" fill="url(#g)"/>${hasBars ? `<g opacity=".16">${bars.join('')}</g>` : ''}`
}

/** A wide picture with a heading: home banners and promotions. */
export function poster({ title, line, tone }: { title: string; line: string; tone: Tone }) {
  const [width, height] = [1035, 390]
  // What doesn't fit into two lines is dropped. A single line starts lower, and the smaller text
  // follows 77 below for each heading line: at 242 after one, at 284 after two.
  const heading = wrap(title, 26).slice(0, 2)
  const top = heading.length > 1 ? 130 : 165
  return svg(
    width,
    height,
    `${backdrop(tone, width, height)}
${texts(heading, 60, top, 62, 'font-weight="700" fill="#fff"')}
${texts(wrap(line, 44).slice(0, 2), 60, top + heading.length * 77, 32, 'fill="#fff" opacity=".85"')}`,
  )
}

/** A tall one, for the pop-up over the tabs. */
export function placard({ title, line, terms, tone }: { title: string; line: string; terms: string; tone: Tone }) {
  // The three texts have fixed places, so the limits on their lines keep them apart: three title
  // lines end at 440, before the next text at 530, whose four end at 642.5, before the terms at
  // 712.
  const [width, height] = [620, 800]
  return svg(
    width,
    height,
    `${backdrop(tone, width, height)}
<path d="M60 70h30v40l40-40h38l-54 52 54 56h-38l-40-44v44H60z" fill="#fff"/>
${texts(wrap(title, 17).slice(0, 3), 60, 290, 60, 'font-weight="700" fill="#fff"')}
${texts(wrap(line, 34).slice(0, 4), 60, 530, 30, 'fill="#fff" opacity=".9"')}
${texts(wrap(terms, 52).slice(0, 2), 60, 712, 20, 'fill="#fff" opacity=".7"')}`,
  )
}

type Level = { price: number; colour: string }
function candles(bars: Bar[], levels: Level[], width: number, height: number, edge: number) {
  // The levels count towards the range too, so that their rules stay inside the picture.
  const all = [...bars.flatMap(bar => [bar.bidHigh, bar.bidLow]), ...levels.map(({ price }) => price)]
  const [high, low] = [Math.max(...all), Math.min(...all)]
  // The highest price lies `edge` below the top, the lowest `edge` above the bottom: 46.0 and
  // 434.0 at a height of 480. If all prices are equal, the `|| 1` prevents a division of zero by
  // zero.
  const y = (price: number) => (edge + ((high - price) / (high - low || 1)) * (height - 2 * edge)).toFixed(1)
  const step = (width - 2 * edge) / bars.length
  const drawn = bars.map((bar, i) => {
    const x = edge + i * step
    const isUp = bar.bidClose >= bar.bidOpen
    const [top, bottom] = [Math.max(bar.bidOpen, bar.bidClose), Math.min(bar.bidOpen, bar.bidClose)]
    // A bar that closes where it opened would have no height, so it gets at least one pixel.
    const tall = Math.max(1, Number(y(bottom)) - Number(y(top)))
    return `<g fill="${isUp ? '#18A93E' : '#E30E18'}"><rect x="${(x + step * 0.45).toFixed(1)}" y="${y(bar.bidHigh)}" width="1.5" height="${Math.max(1, Number(y(bar.bidLow)) - Number(y(bar.bidHigh))).toFixed(1)}"/><rect x="${(x + step * 0.15).toFixed(1)}" y="${y(top)}" width="${(step * 0.7).toFixed(1)}" height="${tall.toFixed(1)}"/></g>`
  })
  // `y` goes back as well, so that the caller can draw its levels on the scale of the bars.
  return { drawn: drawn.join(''), y }
}

/** The price chart of a research article, with the levels that it names. */
export function priceChart(symbol: string, until: number, levels: Level[], isDark: boolean) {
  const [width, height] = [720, 480]
  const digits = instrument(symbol)?.digits ?? 2
  // The bars get 630 of the 720 pixels; the rules end at 620 and their prices stand to the right,
  // from 626.
  const { drawn, y } = candles(barsOf(symbol, 'H01', 72, until), levels, width - 90, height, 46)
  const rules = levels.map(
    ({ price, colour }) =>
      `<path d="M20 ${y(price)}H${width - 100}" stroke="${colour}" stroke-width="1.5" stroke-dasharray="6 5"/><text x="${width - 94}" y="${Number(y(price)) + 6}" font-size="17" fill="${colour}">${price.toFixed(digits)}</text>`,
  )
  return svg(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="${isDark ? '#2C2C2C' : '#FAFAFA'}"/>${drawn}${rules.join('')}`,
  )
}

/** The cover of an analysis article. */
export function cover(symbol: string, name: string, scale: TimeScale, until: number, tone: Tone) {
  const [width, height] = [690, 370]
  const { drawn } = candles(barsOf(symbol, scale, 46, until), [], width, height, 40)
  return svg(
    width,
    height,
    `${backdrop(tone, width, height, false)}<g opacity=".5">${drawn}</g>
<text x="345" y="205" font-size="64" font-weight="700" text-anchor="middle" fill="#fff">${inert(name)}</text>`,
  )
}

/** A small line of the last day's prices. */
export function trend(symbol: string, colour: string) {
  const [width, height] = [100, 36]
  const prices = barsOf(symbol, 'H01', 24).map(bar => bar.bidClose)
  const [high, low] = [Math.max(...prices), Math.min(...prices)]
  // The points keep 2 pixels from the sides and 4 from top and bottom, so that the thick line
  // isn't cut off.
  const points = prices.map(
    (price, i) =>
      `${((i / (prices.length - 1)) * (width - 4) + 2).toFixed(1)},${(4 + ((high - price) / (high - low || 1)) * (height - 8)).toFixed(1)}`,
  )
  return svg(
    width,
    height,
    `<polyline points="${points.join(' ')}" fill="none" stroke="${colour}" stroke-width="2.5" stroke-linejoin="round"/>`,
  )
}

/** A person's picture: initials on a colour of their own. */
export function portrait(name: string, seed: number) {
  // 47 and 360 share no factor, so 360 successive seeds give 360 different hues; seed 8 gives 376
  // % 360 = 16.
  const hue = (seed * 47) % 360
  // Signs go first, so that 'Harbour & Sons' gives H and S rather than H and &. A Chinese name
  // without spaces gives only its first character.
  const initials = [...name.replace(/[^\p{L}\p{N} ]/gu, '').matchAll(/(^|\s)(\S)/gu)]
    .slice(0, 2)
    .map(([, , letter]) => letter)
    .join('')
  return svg(
    160,
    160,
    `<rect width="160" height="160" fill="hsl(${hue} 45% 42%)"/><path d="M0 160L160 60V160z" fill="hsl(${hue} 45% 34%)"/>
<text x="80" y="102" font-size="64" font-weight="600" text-anchor="middle" fill="#fff">${inert(initials.toUpperCase())}</text>`,
  )
}
