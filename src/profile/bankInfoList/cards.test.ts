import { cardsOf, maskBankAccNo } from './cards'

test.each([
  ['', 0, true],
  ['A', 1, true],
  ['P', 1, false],
  ['AA', 2, false],
  ['APA', 2, false],
])('records of the statuses "%s" make %d cards; a further one may be added: %s', (statuses, count, canAdd) => {
  const cards = cardsOf([...statuses].map((status, id) => ({ id, status })))
  expect([cards.shown.length, cards.canAdd]).toEqual([count, canAdd])
})

test.each([
  [undefined, ''],
  ['12345678', '12345678'],
  ['123456789', '1234*6789'],
])('the account number %s shows as "%s"', (number, masked) => expect(maskBankAccNo(number)).toBe(masked))
