/*
 * Renders the article screen with a mocked web page, lets that page send messages, and reads the
 * height of the article's box after each.
 */
import { act, renderScreen, screen } from '@/testing'
import { webPages } from '@/testing/webPage'
import { NewsAnalysisDetail } from './NewsAnalysisDetail'

jest.mock('@/platform/WebPage', () => require('@/testing/webPage'))

test('the article is as high as its page last said, and bears what is no height', () => {
  const log = jest.spyOn(console, 'log').mockImplementation()
  renderScreen('NEWS_ANALYSIS_DETAIL', NewsAnalysisDetail, { data: { id: 1, content: '<p>Gold</p>' } })
  // Zero, plain text, null and a height in quotes leave the height as it was; 120 after 900 shows
  // that it may shrink too.
  const heights = ['{"height":0}', '{"height":900}', 'hello', 'null', '{"height":"x"}', '{"height":120}'].map(text => {
    act(() => webPages[0]?.say(text))
    return screen.getByTestId('article').props.style.height
  })
  expect(heights).toEqual([300, 900, 900, 900, 900, 120])
  log.mockRestore()
})
