// Not among the goods of `@/ui`: the start does without them.
export { type Axis, axisStep } from './axis'
export { type Bar, BarChart } from './BarChart'
export { Donut, type Slice } from './Donut'
export { LineChart, type Series, Sparkline } from './LineChart'
export { type Ring, Rings } from './Rings'
