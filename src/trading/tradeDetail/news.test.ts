/*
 * Checks how a raw research article becomes what the screen shows: labelled sections, date and
 * direction. Articles are built by a helper that supplies a title, since without one the result is
 * undefined.
 */
import type { StrategyArticle } from '@/core/api/contentRecords'
import { type KeyIn, loadDictionary, translator } from '@/i18n'
import { readArticle } from './news'

type Content = NonNullable<NonNullable<StrategyArticle['analysis']>['content']>
const article = (story: Content['story'], header?: Content['header']): StrategyArticle => ({
  analysis: { content: { header, story: { title: 'EUR/USD', ...story } } },
})
/**
 * Covers an empty paragraph, one without a known label, and the closing object that holds the
 * disclaimer. No paragraph carries the alternative strategy, so three sections are expected, not
 * four.
 */
const paragraph = ['Trading Strategy: Buy.', '', 'Levels', 'Technical Analysis: Up.', { _: 'No advice.' }]

test.each(['en', 'th'] as const)('an English article has its sections under the labels of "%s"', async locale => {
  // Labels are looked up when the article is read, so dictionary and locale must be set first.
  // Under "th" the English headings are the fallback.
  await loadDictionary(locale)
  translator.locale = locale
  const label = (key: KeyIn<'tradeDetail'>) => translator.t(`tradeDetail.${key}`)
  expect(readArticle(article({ paragraph }))?.sections).toEqual([
    { label: label('suggestStrategy'), text: 'Buy.' },
    { label: label('technicalRating'), text: 'Up.' },
    { label: label('disclaimer'), text: 'No advice.' },
  ])
})

test('tells the day and the direction, and bears an article that lacks parts', () => {
  // The clock stands on 2 July, which makes the article of 1 July "Yesterday"; the pattern leaves
  // the hour open, as it depends on the local time zone.
  jest.useFakeTimers({ now: new Date('2026-07-02T12:00:00Z') })
  const header = { date: '20260701', hour: '13:30', option: { watch: [{ _: '1' }] } } // 11:30 UTC
  expect(readArticle(article({}, header))).toMatchObject({
    date: expect.stringMatching(/^Yesterday \d\d:30$/),
    direction: 1,
    sections: [],
  })
  expect(readArticle(article({}))).toMatchObject({ title: 'EUR/USD', date: '', direction: undefined })
  expect([readArticle(), readArticle({}), readArticle({ analysis: { content: {} } })]).toEqual([
    undefined,
    undefined,
    undefined,
  ])
  jest.useRealTimers()
})
