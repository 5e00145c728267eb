// Every icon of the app, on a field of 24 by 24: round lines 1.75 thick, corners of 2, a free margin of 3.
// `fill` is drawn solid. Overlapping shapes leave a hole.

const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`
/**
 * A rectangle with round corners, drawn clockwise from the end of the upper left corner. `2 * r -
 * w` is the upper edge's length with its sign turned, for the way back. box(4, 4, 16, 16) starts
 * at 6 4 and has straight sides of 12. Width and height must be at least 2 * r, or the straight
 * parts turn negative and the outline crosses itself. Small boxes therefore pass a smaller `r`.
 */
const box = (x: number, y: number, w: number, h: number, r = 2) =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}z`

/**
 * The outline without a door, closed so that it can be a line or a solid. `home` adds the door as
 * an open line; `homeFull` closes the door with `z` inside its fill, where it becomes a hole.
 */
const house = 'M4 10.6L12 4l8 6.6v7.9a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18.5z'
/**
 * The bodies are kept apart from the wicks because `tradeFull` fills the bodies alone.
 */
const candles = box(5.5, 6.5, 5, 9, 1) + box(13.5, 8.5, 5, 9, 1)
/**
 * Each wick ends exactly on the edge of a body: the first body reaches from 6.5 to 15.5, and its
 * wicks stop and start there. If a box in `candles` moves, these numbers must move with it.
 */
const wicks = 'M8 3.5v3M8 15.5v3M16 5.5v3M16 17.5v3'
/**
 * The top sheet by itself, a closed shape, since `positionFull` makes just this one solid.
 */
const sheet = 'M12 4l8.5 4.5L12 13 3.5 8.5z'
/**
 * Adds the front edges of two lower sheets as open lines. They are not fit for a fill, which would
 * close each of them with a straight edge across.
 */
const sheets = `${sheet}M4 12.5l8 4.3 8-4.3M4 16.3l8 4.2 8-4.2`
/**
 * Head and shoulders of the person in front, both closed, so they can be filled.
 */
const leader = `${circle(9, 8.5, 3.5)}M2.8 19.5C3.2 16.1 5.7 14 9 14s5.8 2.1 6.2 5.5z`
/**
 * Starts with the whole `leader`, so the outline in `copyTradeFull` lies exactly on its fill. The
 * person behind is two open arcs and stays a line in both states.
 */
const followers = `${leader}M15.2 5.2a3.5 3.5 0 0 1 0 6.6M17.5 14.4c2.2.8 3.5 2.5 3.8 5.1`
/**
 * Both parts are closed, which lets `profileFull` use the same string for its line and its fill.
 */
const user = `${circle(12, 8, 3.8)}M4.5 20c.5-3.8 3.5-6.2 7.5-6.2S19 16.2 19.5 20z`
/**
 * Two columns, each 6.5 wide with 3 between them. Both run from 4 to 20 with a gap of 3: 9 + 3 + 4
 * on the left and 5 + 3 + 8 on the right. When one tile changes its height, the other in its
 * column has to make up for it.
 */
const tiles = box(4, 4, 6.5, 9, 1.5) + box(13.5, 4, 6.5, 5, 1.5) + box(4, 16, 6.5, 4, 1.5) + box(13.5, 12, 6.5, 8, 1.5)
/**
 * One closed outline, so `star` and `starFull` differ in nothing but the fill and do not jump when
 * one takes the other's place.
 */
const star = 'M12 3.8l2.5 5.2 5.7.8-4.1 4 1 5.7-5.1-2.7-5.1 2.7 1-5.7-4.1-4 5.7-.8z'
/**
 * Reaches from 3.5 to 20.5 and is the shared ring of the radio button, the clock, the globe and
 * others, so a change here alters them all. The dot of `radioFull` has a radius of 4.5 and leaves
 * 4 units free up to the ring's centre line.
 */
const disc = circle(12, 12, 8.5)

/**
 * An entry has a `line`, a `fill` or both; code that reads a name freely must allow for either one
 * being absent. `satisfies` checks this form but keeps the exact keys and fields, so
 * `icons.lock.line` is known to be a string. The signs in `company/emblems.tsx` rely on that for
 * `bank`, `lock`, `fingerprint`, `document`, `service` and `globe`, whose `line` must stay. A
 * piece such as `v.01` is a stroke of almost no length, which round line ends turn into a dot.
 */
export const icons = {
  back: { line: 'M15 5l-7 7 7 7' },
  cross: { line: 'M6 6l12 12M18 6L6 18' },
  tick: { line: 'M5 12.5l4.5 4.5L19 7.5' },
  plus: { line: 'M12 5v14M5 12h14' },
  minus: { line: 'M5 12h14' },
  right: { line: 'M9 5l7 7-7 7' },
  forward: { line: 'M4.5 12h15M14 6.5l5.5 5.5-5.5 5.5' },
  up: { line: 'M5 15.5l7-7 7 7' },
  down: { line: 'M5 8.5l7 7 7-7' },
  more: { fill: circle(5.5, 12, 1.6) + circle(12, 12, 1.6) + circle(18.5, 12, 1.6) },

  home: { line: `${house}M9.5 20v-5.5h5V20` },
  homeFull: { line: house, fill: `${house}M9.5 20v-5.5h5V20z` },
  trade: { line: wicks + candles },
  tradeFull: { line: wicks + candles, fill: candles },
  position: { line: sheets },
  positionFull: { line: sheets, fill: sheet },
  copyTrade: { line: followers },
  copyTradeFull: { line: followers, fill: leader },
  profile: { line: user },
  profileFull: { line: user, fill: user },
  dashboard: { line: tiles },
  dashboardFull: { line: tiles, fill: tiles },

  service: {
    line: `M4.8 13v-1.2a7.2 7.2 0 0 1 14.4 0V13${box(3.5, 12.5, 4, 6, 1.6)}${box(16.5, 12.5, 4, 6, 1.6)}M18.5 18.5c0 1.5-1.7 2.3-4.5 2.3`,
  },
  messenger: {
    line: 'M12 4.5c4.7 0 8.5 3.1 8.5 7s-3.8 7-8.5 7c-1.1 0-2.1-.2-3-.5L4.8 19.8l1.1-3.3c-1.5-1.3-2.4-3-2.4-5 0-3.9 3.8-7 8.5-7z',
    fill: circle(8.5, 11.5, 1) + circle(12, 11.5, 1) + circle(15.5, 11.5, 1),
  },
  settings: { line: `M4 7.5h8.5M17.5 7.5H20M4 16.5h2.5M11.5 16.5H20${circle(15, 7.5, 2.5)}${circle(9, 16.5, 2.5)}` },
  exchange: { line: 'M4 8.5h15.5L15.5 4.5M20 15.5H4.5l4 4' },
  radio: { line: disc },
  radioFull: { line: disc, fill: circle(12, 12, 4.5) },
  star: { line: star },
  starFull: { line: star, fill: star },
  search: { line: `${circle(10.5, 10.5, 6)}M15 15l5 5` },
  calendar: { line: `${box(4, 5.5, 16, 14.5)}M4 10.5h16M8.5 3.5v4M15.5 3.5v4` },
  camera: {
    line: `M4 9a2 2 0 0 1 2-2h2l1.5-2.5h5L16 7h2a2 2 0 0 1 2 2v8.5a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2z${circle(12, 13, 3.3)}`,
  },
  picture: { line: `${box(3.5, 5, 17, 14)}M4 16.5l4.5-4.5 4 4 2.5-2.5 5 4.5${circle(15.5, 9.2, 1.3)}` },
  attachment: {
    line: 'M19.5 11.3l-7.4 7.4a4.6 4.6 0 0 1-6.5-6.5l7.6-7.6a3.1 3.1 0 0 1 4.4 4.4l-7.5 7.5a1.55 1.55 0 0 1-2.2-2.2l6.8-6.8',
  },
  send: { line: 'M4 4.5L21 12 4 19.5 6.8 12zM6.8 12H13' },
  mail: { line: `${box(3.5, 5.5, 17, 13)}M4.2 7.2L12 13l7.8-5.8` },
  mobile: { line: `${box(7, 3, 10, 18)}M11 18h2` },
  card: { line: `${box(3.5, 5.5, 17, 13)}M3.5 10h17M7 15h3` },
  idCard: {
    line: `${box(2.5, 5.5, 19, 13)}${circle(8.5, 10.5, 1.8)}M5.5 15.5c.8-2.4 5.2-2.4 6 0M14.5 10.5h4M14.5 13.5h3`,
  },
  passport: { line: `${box(5, 3, 14, 18)}${circle(12, 10, 3.5)}M8.5 10h7M12 6.5v7M9.5 17.2h5` },
  bank: { line: 'M4 9.5L12 4.5l8 5zM6.5 9.5v7.5M12 9.5v7.5M17.5 9.5v7.5M4 19.5h16' },
  wallet: {
    line: `M17 7.5V5.5a1 1 0 0 0-1.2-1L5.2 6.2A2 2 0 0 0 3.5 8.2V17.5a2 2 0 0 0 2 2h13a2 2 0 0 0 2-2v-8a2 2 0 0 0-2-2H5.5M20.5 11.5H16.5a2 2 0 0 0 0 4h4`,
  },
  deposit: { line: 'M12 4v11M7.5 10.5L12 15l4.5-4.5M4.5 19.5h15' },
  download: { line: 'M12 4v10.5M7.8 10.5l4.2 4.2 4.2-4.2M4.5 15v3a2 2 0 0 0 2 2h11a2 2 0 0 0 2-2v-3' },
  withdraw: { line: 'M12 15V4M7.5 8.5L12 4l4.5 4.5M4.5 19.5h15' },
  copy: { line: `${box(8.5, 8.5, 11.5, 11.5)}M15.5 8.5V6a2 2 0 0 0-2-2H6a2 2 0 0 0-2 2v7.5a2 2 0 0 0 2 2h2.5` },
  trash: {
    line: 'M4.5 7h15M9.5 7V4.5h5V7M6.5 7l.8 11.2a2 2 0 0 0 2 1.8h5.4a2 2 0 0 0 2-1.8L17.5 7M10.5 11v5M13.5 11v5',
  },
  edit: { line: 'M4.5 19.5l.9-4L16 4.9a1.5 1.5 0 0 1 2.1 0l1 1a1.5 1.5 0 0 1 0 2.1L8.5 18.6zM14 7l3 3' },
  clock: { line: `${disc}M12 7.5V12l3 2` },
  info: { line: `${disc}M12 11.5v4.5M12 8v.01` },
  warning: { line: 'M12 4.5l8.5 14.5h-17zM12 10v4.5M12 16.8v.01' },
  bell: { line: 'M5 17.5c1-1.2 1.5-2.5 1.5-4.5v-2a5.5 5.5 0 0 1 11 0v2c0 2 .5 3.3 1.5 4.5zM10 20.5h4' },
  speaker: { line: 'M4 10v4h3l6 4.5v-13L7 10zM16.5 9a4 4 0 0 1 0 6M19 6.5a7.5 7.5 0 0 1 0 11' },
  lock: { line: `${box(5.5, 10.5, 13, 9.5)}M8.5 10.5V8a3.5 3.5 0 0 1 7 0v2.5` },
  unlock: { line: `${box(5.5, 10.5, 13, 9.5)}M8.5 10.5V8a3.5 3.5 0 0 1 6.8-1.2` },
  globe: { line: `${disc}M3.5 12h17M12 3.5c4.5 4.5 4.5 12.5 0 17M12 3.5c-4.5 4.5-4.5 12.5 0 17` },
  document: {
    line: 'M6 5.5a2 2 0 0 1 2-2h6l4.5 4.5v10.5a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2zM14 3.5V8h4.5M9.5 12.5h5.5M9.5 16h5.5',
  },
  logout: { line: 'M10 4H6.5a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2H10M15.5 8l4 4-4 4M19.5 12H9.5' },
  filter: { line: 'M4 6.5h16M7 12h10M10 17.5h4' },
  expand: { line: 'M14.5 4.5h5v5M9.5 19.5h-5v-5M19.5 4.5l-6 6M4.5 19.5l6-6' },
  chart: { line: 'M4 4v14a2 2 0 0 0 2 2h14M8 15l3.5-4 3 2.5L19.5 8' },
  face: {
    line: `M4 8.5V6a2 2 0 0 1 2-2h2.5M15.5 4H18a2 2 0 0 1 2 2v2.5M20 15.5V18a2 2 0 0 1-2 2h-2.5M8.5 20H6a2 2 0 0 1-2-2v-2.5M9 9v1.5M15 9v1.5M12 9v4h-1M9 15.5c1.8 1.5 4.2 1.5 6 0`,
  },
  fingerprint: {
    line: 'M5 9.5a7.5 7.5 0 0 1 14 0M5 14.5c.3-1 .5-1.8.5-3a6.5 6.5 0 0 1 13 0c0 1.7 0 3-.4 4.8M8 18.5c.8-2 1.2-4 1.2-6.8a2.8 2.8 0 0 1 5.6 0c0 3-.4 5.8-1.5 8.3M12 12c0 3-.4 5.3-1.3 7.5',
  },
  qr: {
    line: `${box(4, 4, 6.5, 6.5, 1)}${box(13.5, 4, 6.5, 6.5, 1)}${box(4, 13.5, 6.5, 6.5, 1)}M13.5 13.5h2.5v2.5M20 13.5v2.5M13.5 20h2.5M20 20h-.5`,
  },
  fireFull: {
    fill: 'M12.5 2c.5 4.5 7 7 7 12.5a7.5 7.5 0 0 1-15 0c0-2.5 1.2-4.5 3-6 .2 1.6.8 2.5 1.8 3C8.8 8 9.5 4.5 12.5 2zM12 13.5c-1.5 1.5-2.8 2.5-2.8 4.2a2.8 2.8 0 0 0 5.6 0c0-1.7-1.3-2.7-2.8-4.2z',
  },
  gift: {
    line: `${box(3.5, 8, 17, 4, 1)}M5 12v6.5A1.5 1.5 0 0 0 6.5 20h11a1.5 1.5 0 0 0 1.5-1.5V12M12 8v12M12 8c-1-5-5.5-4.6-5-2 .3 1.5 2.5 2 5 2zM12 8c1-5 5.5-4.6 5-2-.3 1.5-2.5 2-5 2z`,
  },
  fire: {
    line: 'M12 3.5c.5 3 5.5 5 5.5 10.5a5.5 5.5 0 0 1-11 0c0-2 .8-3.5 2-4.5.2 1.5.8 2.3 1.8 2.5C9.8 9 10.5 5.5 12 3.5z',
  },
  link: {
    line: 'M10 14a4 4 0 0 0 5.7 0l3-3a4 4 0 0 0-5.7-5.7l-1.2 1.2M14 10a4 4 0 0 0-5.7 0l-3 3a4 4 0 0 0 5.7 5.7l1.2-1.2',
  },
  percent: { line: `M18.5 5.5l-13 13${circle(7.5, 7.5, 2.5)}${circle(16.5, 16.5, 2.5)}` },
  bookmarkAdd: { line: 'M6 6a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2v14l-6-3.5L6 20zM12 7.5v5M9.5 10h5' },
  plusBox: { line: `${box(4, 4, 16, 16)}M12 8.5v7M8.5 12h7` },
  minusBox: { line: `${box(4, 4, 16, 16)}M8.5 12h7` },
  tree: {
    line: `${box(9, 3.5, 6, 5, 1)}${box(3.5, 15.5, 6, 5, 1)}${box(14.5, 15.5, 6, 5, 1)}M12 8.5V12M6.5 15.5V12h11v3.5`,
  },

  candles: {
    line: `M5 4.5v3M5 15v4.5M12 3v3M12 13.5v5M19 6v3M19 16.5v3${box(3.2, 7.5, 3.6, 7.5, 0.5)}${box(10.2, 6, 3.6, 7.5, 0.5)}${box(17.2, 9, 3.6, 7.5, 0.5)}`,
    fill: box(10.2, 6, 3.6, 7.5, 0.5),
  },
  zigzag: { line: 'M3.5 18l6-7 4 4L20.5 6' },
  plusCircle: { line: `${disc}M12 8v8M8 12h8` },
  lineSegment: { line: 'M6.5 17.5l11-11', fill: circle(5.5, 18.5, 2.5) + circle(18.5, 5.5, 2.5) },
  lineHorizontal: { line: `M3 12h6M15 12h6${circle(12, 12, 3)}` },
  lineRay: { line: `M8.5 12H21${circle(5.5, 12, 3)}` },
  linePrice: {
    line: `${box(3, 6, 18, 12, 3)}M14 10c-.4-.7-1.1-1-2-1-1.3 0-2.2.6-2.2 1.5 0 2.1 4.4.9 4.4 3 0 .9-.9 1.5-2.2 1.5-1 0-1.8-.4-2.2-1M12 7.8v8.4`,
  },
} satisfies Record<string, { line?: string; fill?: string }>

/**
 * Follows the keys above, so a new icon needs no second entry, and a renamed one shows up as a
 * type error wherever the old name is used.
 */
export type IconName = keyof typeof icons
