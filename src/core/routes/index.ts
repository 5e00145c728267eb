export * from './navigation'
export * from './params'
export * from './screens'
