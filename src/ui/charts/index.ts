// Not among the goods of `@/ui`: the start does without them.
export { type Axis, axisStep } from './axis'
export { BarChart } from './BarChart'
export { Donut, type Slice } from './Donut'
export { LineChart, Sparkline } from './LineChart'
export { Rings } from './Rings'
