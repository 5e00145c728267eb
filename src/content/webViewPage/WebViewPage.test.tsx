import { renderScreen, screen } from '@/testing'
import { webPages } from '@/testing/webPage'
import { WebViewPage } from './WebViewPage'

jest.mock('@/platform/WebPage', () => require('@/testing/webPage'))

// An empty `pages` means that no web view is rendered at all.
test.each([
  { url: 'https://a.test', content: 'caption', pages: [{ url: 'https://a.test', html: undefined }] },
  { url: '', content: '<p>Hello</p>', pages: [{ url: undefined, html: expect.stringContaining('<p>Hello</p>') }] },
  { url: '', content: '', pages: [] },
])('the address "$url" goes before the content "$content"', ({ url, content, pages }) => {
  renderScreen('WEBVIEW_PAGE', WebViewPage, { url, content, title: '' })
  expect(webPages).toMatchObject(pages)
})

test("a whole document gets the app's look before its own rules", () => {
  const content = '<html><head><style>p { color: red }</style></head><body><p>Hello</p></body></html>'
  renderScreen('WEBVIEW_PAGE', WebViewPage, { url: '', content, title: '' })
  // The `s` flag lets `.*` cross the line break inside the inserted look.
  expect(webPages[0]?.html).toMatch(/^<html><head>.*img { max-width.*color: red.*Hello/s)
})

// Seventeen characters fit. The emoji takes two UTF-16 units, so the cut after 17 would halve it,
// and 16 remain.
test.each([
  ['12345678901234567', '12345678901234567'],
  ['123456789012345678', '12345678901234567...'],
  ['1234567890123456🎉', '1234567890123456...'],
])('the title "%s" shows as "%s"', (title, shown) => {
  renderScreen('WEBVIEW_PAGE', WebViewPage, { url: '', title })
  expect(screen.getByRole('header')).toHaveTextContent(shown)
})
