export * from './lots'
export * from './prices'
export * from './typed'
