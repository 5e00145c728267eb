/*
 * Lists the home tab, for a guest and for a client, and the content screens reached from it. The
 * parameters of articles, contracts and banners are read from the sandbox's content, so they
 * follow its records. The first record is taken in each case.
 */
import type { AnalysisArticle, Banner, ContractCategory, StrategyArticle } from '../../src/core/api/contentRecords'
import { alice, type Stop } from './stop'

const content = '/app/app-api/content'

export const home: Stop[] = [
  { name: 'HOME_BTM_TAB' },
  { name: 'HOME_BTM_TAB', user: alice },
  { name: 'COMPANY_INFO' },
  { name: 'CONTRACT_DETAILS_LIST' },
  {
    name: 'CONTRACT_DETAILS',
    params: async read => {
      const [forex] = await read<ContractCategory[]>(`${content}/contract-details?locale=en`)
      // Without a category or a child the id becomes 0 and the title empty, so the stop fails in
      // its screen and not here.
      const { id = 0, title = '' } = forex?.children?.[0] ?? {}
      // A title such as `EURUSD - Euro` gives the symbol `EURUSD` and the name `Euro`. Anything
      // after a second separator is dropped.
      const [symbol = '', name = ''] = title.split(' - ')
      return { id, symbol, name }
    },
  },
  {
    name: 'NEWS_STRATEGY_DETAIL',
    user: alice,
    params: async read => {
      const path = `${content}/trading-central?days=1&lastAt=true&product=null&productType=forex&culture=en-US`
      const { items } = await read<{ items: { article: StrategyArticle[] } }>(path)
      return { data: items.article[0] ?? {} }
    },
  },
  {
    name: 'NEWS_ANALYSIS_DETAIL',
    params: async read => {
      const [newest] = await read<AnalysisArticle[]>(`${content}/analysis?locale=en&companyId=10&page=1`)
      // The list serves only to find an id; the article itself is then read on its own.
      return { data: await read<AnalysisArticle>(`${content}/analysis/${newest?.id}`) }
    },
  },
  {
    name: 'WEBVIEW_PAGE',
    params: async read => {
      const [banner] = await read<Banner[]>(`${content}/banners?locale=en&companyId=10`)
      return { url: banner?.linkUrl ?? '', title: '' }
    },
  },
]
