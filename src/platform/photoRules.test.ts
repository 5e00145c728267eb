import { type Photo, readable } from './photoRules'

test('of several photos the one that can’t be read doesn’t cost the others', async () => {
  jest.spyOn(console, 'log').mockImplementation()
  const good = { name: 'a.png' } as Photo
  const odd = () => Promise.reject<Photo>(new Error('no picture'))
  expect(await readable(Promise.resolve([Promise.resolve(good), odd()]))).toEqual([good])
  expect(await readable(Promise.reject(new Error('no permission')))).toEqual([])
})
