/** The first `length` characters and "...", when the text is longer. An emoji that the cut would halve goes whole. */
export const shortened = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '')}...` : text
