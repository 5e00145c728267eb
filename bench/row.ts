/** One line of the measurements. What is measured on the same machine a moment before serves as its floor. */
export type Row = { what: string; measured: string; against: string; ratio?: number; goal: string; isMet: boolean }

type Ratio = { what: string; value: number; floor: number; unit: string; atMost: number }

export const ratioRow = ({ what, value, floor, unit, atMost }: Ratio): Row => ({
  what,
  measured: `${Math.round(value)} ${unit}`,
  against: `${Math.round(floor)} ${unit}`,
  ratio: value / floor,
  goal: `at most ${atMost} ×`,
  isMet: value / floor <= atMost,
})

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1] ?? Number.NaN
