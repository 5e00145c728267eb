import { type Coordinate, getFigureClass, registerFigure } from 'klinecharts'

type Line = { coordinates: Coordinate[] }
type Circle = Coordinate & { r: number }

const between = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max)

function distance({ x, y }: Coordinate, from: Coordinate, to: Coordinate) {
  const [dx, dy] = [to.x - from.x, to.y - from.y]
  const part = dx || dy ? between(((x - from.x) * dx + (y - from.y) * dy) / (dx * dx + dy * dy), 0, 1) : 0
  return Math.hypot(x - from.x - part * dx, y - from.y - part * dy)
}

function widen<Attrs>(name: string, isNear: (at: Coordinate, attrs: Attrs) => boolean) {
  const Figure = getFigureClass<Attrs | Attrs[]>(name)
  if (!Figure) return
  // One for all: a chart draws thousands of them.
  const figure = new Figure({ name, attrs: [], styles: {} })
  registerFigure<Attrs | Attrs[]>({
    name,
    draw: (ctx, attrs, styles) => Object.assign(figure, { attrs, styles }).draw(ctx),
    checkEventOn: (at, attrs) => ([] as Attrs[]).concat(attrs).some(each => isNear(at, each)),
  })
}

/** The library takes hold of a line within 2 pixels, which no finger can hit. */
export function widenReach() {
  const isTouched = matchMedia('(pointer: coarse)').matches
  widen<Line>('line', (at, { coordinates }) =>
    coordinates.some((to, i) => i > 0 && distance(at, coordinates[i - 1] as Coordinate, to) <= (isTouched ? 9 : 4)),
  )
  widen<Circle>('circle', (at, { x, y, r }) => Math.hypot(at.x - x, at.y - y) <= r + (isTouched ? 10 : 2))
}
