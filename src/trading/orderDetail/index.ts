export * from './FormTab'
export * from './NetProfit'
export type { OrderTabProps } from './OrderDetail' // the screen's frame brings the chart along: take it from its own file
