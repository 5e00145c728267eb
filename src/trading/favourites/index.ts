export * from './favourites'
export * from './StarButton'
