import { toCsv } from './csv'

const cellOf = (text: string) =>
  toCsv([['Title', () => text]], [{}])
    .split('\r\n')
    .slice(1)
    .join('\r\n')

test.each([
  ['-1.1e-13', '-1.1e-13'],
  ['+2E+5', '+2E+5'],
  ['-12,345.50', '"-12,345.50"'],
  ['-', '-'],
  ['=1+1', "'=1+1"],
  ['-1e', "'-1e"],
  ['Ann;=1+1', "Ann;'=1+1"],
  ['Ann;"@x"', '"Ann;\'""@x"""'],
  ['Ann\n+1+1', '"Ann\n\'+1+1"'],
  ['Ann; Ben = 2', 'Ann; Ben = 2'],
])('%j stands in the file as %j', (text, cell) => expect(cellOf(text)).toBe(cell))
