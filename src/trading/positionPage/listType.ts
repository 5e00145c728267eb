/**
 * Tells a list whether it shows positions or pending orders.
 */
export type OrderListType = 'OPEN_POSITION' | 'PENDING_ORDER'
