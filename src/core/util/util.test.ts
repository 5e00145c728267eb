import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { asyncStorageInit } from '@/core/storage/asyncStorageInit'
import { formatCountryList } from '../constants'
import { maskAddress, maskBody } from './mask'
import { validatePhoneNumber } from './phone'
import { isScrollToBottom } from './scroll'
import { checkNumberOnly, checkPassword, validateEmail } from './validate'

test.each([
  { check: validateEmail, right: ['a.b-c@x-y.example.com', '"two words"@x.co', 'A@[127.0.0.1]'] },
  { check: checkPassword, right: ['Abcde1', 'ÄbcD 1'] },
  { check: checkNumberOnly, right: ['0', '12.', '3.50'] },
  { check: (number: string) => validatePhoneNumber(undefined, number), right: ['13800138000'] },
])('inputs that pass', ({ check, right }) => {
  expect(right.filter(text => !check(text))).toEqual([])
})

test.each([
  {
    check: validateEmail,
    wrong: ['a..b@x.com', '.a@x.com', 'a@x', 'a b@x.com', 'a@x.c', 'a@x_y.com', 'a@x.com\n', ''],
  },
  { check: checkPassword, wrong: ['Abc1x', 'abcdef1', 'ABCDEF1', 'Abcdefg', 'Abcd1\nx'] },
  { check: checkNumberOnly, wrong: ['.5', '', '-1', '1e3', '1.2.3', '1 '] },
  { check: (number: string) => validatePhoneNumber('86', number), wrong: ['123', '1012345678', ''] },
])('inputs that fail', ({ check, wrong }) => {
  expect(wrong.filter(text => check(text))).toEqual([])
})

test('a list half a point short of its end counts as at its end', () => {
  const at = (y: number) =>
    isScrollToBottom({
      nativeEvent: { contentSize: { height: 1000 }, layoutMeasurement: { height: 400 }, contentOffset: { y } } as never,
    })
  expect([at(599.5), at(599), at(700)]).toEqual([true, false, true])
})

test('area codes: the three most asked-for in front, the others by name', () => {
  const list = ['44 britain', '852 Hong Kong', '61 Australia', '86 China', '32 Belgium'].map(line => {
    const [areaCode = '', ...name] = line.split(' ')
    return { areaCode, name: name.join(' ') }
  })
  expect(formatCountryList(list).map(({ value }) => value)).toEqual(['86', '852', '61', '32', '44'])
})

test.each([
  { stored: undefined, marker: undefined, favourites: 11, first: 'XAUUSD' },
  { stored: '["GBPUSD-","USOil"]', marker: undefined, favourites: 12, first: 'GBPUSD-' },
  { stored: '["GBPUSD-"]', marker: '2', favourites: 1, first: 'GBPUSD-' },
])('the first favourites come once, behind the own ones ($stored)', async ({ stored, marker, favourites, first }) => {
  if (stored) await storeData(ASYNC_STORAGE_KEY.FAV_SYMBOL, stored)
  if (marker) await storeData(ASYNC_STORAGE_KEY.APP_INITIALED_VERSION, marker)
  await asyncStorageInit()
  const list = JSON.parse((await getData(ASYNC_STORAGE_KEY.FAV_SYMBOL)) ?? '')
  expect([list.length, list[0]]).toEqual([favourites, first])
  expect(await getData(ASYNC_STORAGE_KEY.APP_INITIALED_VERSION)).toBe('2')
})

test('a damaged favourites list is left as it is', async () => {
  await storeData(ASYNC_STORAGE_KEY.FAV_SYMBOL, '["GBPU')
  await asyncStorageInit()
  expect(await getData(ASYNC_STORAGE_KEY.FAV_SYMBOL)).toBe('["GBPU')
  expect(await getData(ASYNC_STORAGE_KEY.APP_INITIALED_VERSION)).toBeUndefined()
})

test('no secret gets into a log', () => {
  const secret = 'S3CRET'
  const address = `https://b.test/x?Token=${secret}&ACCESSTOKEN=${secret}&t=${secret}&time=5&%74oken=${secret}#token=${secret}`
  const logged = JSON.stringify([
    maskAddress(address),
    maskAddress(`GET ${address} failed`),
    maskBody({
      password: secret,
      data: { refreshToken: secret, links: [address], otp: 123456, tokens: [secret], signature: { value: secret } },
      rtnCode: 'PS-COF-017',
      accountCode: '210001',
    }),
  ])
  expect(logged).not.toMatch(/S3CRET|123456/)
  expect(logged).toMatch(/time=5.*PS-COF-017.*210001/)
})
