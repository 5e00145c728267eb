export * from './icons'
export * from './Logo'
export * from './Picture'
export * from './scenes'
