import dayjs from 'dayjs'
import * as device from '@/platform/device'
import { deviceLanguage } from './deviceLanguage'
import { getApiLangMapper, getIbLangMapper, getMomentLocaleString, getOsLangMapper } from './locale'

test.each([
  ['zh-Hant-HK', 'zh_HK', 'zh-HK'],
  ['zh-Hant_MY', 'zh_TW', 'zh-HK'],
  ['zh-Hans-HK', 'zh_CN', 'zh-CN'],
  ['zh-TW', 'zh_TW', 'zh-HK'],
  ['zh_MO', 'zh_MO', 'zh-CN'],
  ['en-GB', 'en_GB', 'en-US'],
  ['en-US-u-hc-h12', 'en_US', 'en-US'],
  ['vi-VN', 'vi_VN', 'vi-VN'],
  ['th', 'th_', 'th-TH'],
  ['fr', 'fr_', 'zh-CN'],
  ['sr-Latn-RS', 'sr_RS', 'zh-CN'],
  [undefined, 'zh_cn', 'zh-CN'],
])('a device set to %s has the identifier %s and the tag %s', (tag, identifier, webTag) => {
  const reported = jest.spyOn(device, 'languageTag').mockReturnValue(tag as string)
  expect(deviceLanguage()).toBe(identifier)
  expect(getOsLangMapper()).toBe(webTag)
  reported.mockRestore()
})

test('each interface language has its codes, and unknown ones are English', () => {
  expect(['zh_cn', 'zh_tc', 'jp', 'xx'].map(getApiLangMapper)).toEqual(['sc', 'tc', 'jp', 'en'])
  expect(['zh_tc', 'vn', 'fr', 'jp', 'xx'].map(getIbLangMapper)).toEqual(['zh-HK', 'vi-VN', 'fr-AF', 'ja-JP', 'en-US'])
})

test.each([
  ['fr', 'MMMM', 'janvier'],
  ['vn', 'MMMM', 'Tháng 1'],
  ['zh_cn', 'MMM', '1月'],
  ['jp', 'MMM', 'Jan'],
  ['en', undefined, '2024-01-31'],
])('in %s the last day of January, written as %s, is %s', (locale, format, text) => {
  expect(getMomentLocaleString(dayjs('2024-01-31'), locale, format)).toBe(text)
})

test('no date has no text', () => {
  expect(getMomentLocaleString(dayjs('soon'), 'en')).toBe('')
})
