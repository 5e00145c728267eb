import { backEndUrl } from '@/core/http/base'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import type { QueryValue } from '@/core/http/request'
import { calculateBadge } from '@/core/push/badge'
import { accountStageStore, appStore, authStore, tokenToSend } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { getApiLangMapper } from '@/core/util/locale'
import { listIn, type Reader } from '@/core/util/shape'
import type { Locale } from '@/i18n'
import {
  type AnalysisArticle,
  type Announcement,
  analysisIn,
  announcementIn,
  type Banner,
  bannerIn,
  type CampaignPopup,
  type ContractCategory,
  type ContractSpecification,
  categoryIn,
  contractIn,
  type Notice,
  type NotiSummary,
  noticeIn,
  notiSummaryIn,
  type Promotion,
  popupIn,
  promotionIn,
  researchIn,
  type StrategyArticle,
  textsIn,
} from './contentRecords'
import { manyOf, oneOf, recordOf } from './wire'

const read = (path: string, params?: Record<string, QueryValue>) => ({
  method: 'GET' as const,
  url: backEndUrl(`/app/app-api/content${path}`),
  params,
})
const language = () => getApiLangMapper(appStore.getState().locale)
const companyId = () => authStore.getState().companyId

type ById = { id: number | string }
/** A single record needn't repeat the id by which it was asked for; a reply without the record is a failure. */
const single =
  <Item>(itemIn: Reader<Item>) =>
  (envelope: Envelope, { id }: ById) =>
    oneOf(itemIn)({ data: { ...recordOf(envelope), id } })
const byId = <Item>(path: string, itemIn: Reader<Item>, params?: () => Record<string, QueryValue>) =>
  backEndOperation<ById, Item>(({ id }) => read(`${path}/${id}`, params?.()), { payload: single(itemIn) })

type Page = { limit?: number; offset?: number }
type NoticePage = Page & { globalClientId?: string; globalAccessToken?: string }
const notices = (path: string) =>
  backEndOperation<NoticePage, Notice[]>(
    ({ limit = 1, offset = 0, globalClientId, globalAccessToken }) =>
      read(path, {
        memberId: globalClientId || String(accountStageStore.getState().clientInfo?.id ?? ''),
        accessToken: tokenToSend(globalAccessToken),
        limit,
        offset,
      }),
    { payload: manyOf(noticeIn) },
  )

const readSummary = backEndOperation<{ memberID: string; globalAccessToken?: string }, NotiSummary | undefined>(
  ({ memberID, globalAccessToken }) =>
    read(`/noti-summary/${memberID}`, {
      accessToken: tokenToSend(globalAccessToken),
      language: language(),
      companyId: companyId(),
    }),
  { payload: ({ data }) => notiSummaryIn(data) },
)

/** Says whether it is still wanted: after a log-out it is the former user's. */
async function keepSummary(summary?: NotiSummary) {
  const holds = thisLogin()
  if (!holds()) return false
  const { setNotiSummaryData, setAccountBadge, setInboxSummaryTotal, clientInfo } = accountStageStore.getState()
  setNotiSummaryData(summary)
  const total = summary?.summary?.[0]?.total ?? 0
  const badge = await calculateBadge(total, clientInfo?.id)
  if (!holds()) return false
  setAccountBadge(badge)
  setInboxSummaryTotal(total)
  return true
}

/**
 * Loads the summary and keeps it with the inbox total and the badge. The badge waits for the storage, so `finalAction`
 * comes first here: callers take the loading overlay away in it, and open the next screen in `successAction`.
 */
const getNotiSummary: typeof readSummary = ({ successAction, ...record }) =>
  readSummary({
    ...record,
    successAction: summary => {
      keepSummary(summary)
        .then(isKept => (isKept ? successAction?.(summary) : record.failAction?.()))
        .catch(error => console.warn(`getNotiSummary: ${error}`))
    },
  })

const cultures: Partial<Record<string, string>> = { zh_tc: 'zh-TW', zh_cn: 'zh-CN' }
type Whole<Data> = { data?: Data }
/** For callers that take the whole envelope. */
const whole =
  <Data>(dataIn: Reader<Data>) =>
  (envelope: Envelope): Whole<Data> => ({ ...envelope, data: dataIn(envelope.data) })

/** Everything editorial, and the notification lists; for code outside of components too. */
export const contents = {
  getNotiSummary,
  getPromotions: backEndOperation<Page, Promotion[]>(
    ({ limit = 1, offset = 0 }) => read('/promotions', { limit, companyId: companyId(), offset }),
    { payload: manyOf(promotionIn) },
  ),
  getPromotionsByID: byId('/promotion', promotionIn),
  getAnnouncements: backEndOperation<Page & { globalAccessToken?: string }, Announcement[]>(
    ({ limit = 1, offset = 0, globalAccessToken }) =>
      read('/announcements', {
        accessToken: tokenToSend(globalAccessToken),
        language: language(),
        companyId: companyId(),
        limit,
        offset,
      }),
    { payload: manyOf(announcementIn) },
  ),
  getAnnouncementById: byId('/announcement', announcementIn, () => ({ language: language(), companyId: companyId() })),
  getMarginNoti: notices('/margin-noti'),
  getMarginNotiByID: byId('/margin-noti', noticeIn),
  getTradeNoti: notices('/trade-noti'),
  getTradeNotiByID: byId('/trade-noti', noticeIn),

  /** Research articles of the last day. */
  getTradingCentral: backEndOperation<
    { product?: string; productType?: string },
    Whole<{ items?: { article?: StrategyArticle[] } }>
  >(
    ({ product, productType }) => {
      // A blank in a product's name travels as "%20" here, not as "+".
      const field = (name: string, value?: string) => (value ? `&${name}=${encodeURIComponent(value)}` : '')
      const choice = field('product', product) + field('productType', productType)
      return read(`/trading-central?days=1&lastAt=true${choice}`, {
        culture: cultures[appStore.getState().locale] ?? 'en-US',
      })
    },
    { payload: whole(researchIn), outlivesLogin: true },
  ),
  /** `offset` is the number of the page, from 1. Whoever keeps a list for each language names the `locale`. */
  getAnalysis: backEndOperation<{ offset?: number; locale?: Locale }, AnalysisArticle[]>(
    ({ offset, locale }) =>
      read('/analysis', {
        locale: locale ? getApiLangMapper(locale) : language(),
        companyId: companyId(),
        page: offset || 1,
      }),
    { payload: manyOf(analysisIn), outlivesLogin: true },
  ),
  getAnalysisDetail: backEndOperation<ById, AnalysisArticle>(({ id }) => read(`/analysis/${id}`), {
    payload: single(analysisIn),
    outlivesLogin: true,
  }),

  getContractDetailList: backEndOperation<object, Whole<ContractCategory[]>>(
    () => read('/contract-details', { locale: language() }),
    { payload: whole(listIn(categoryIn)), outlivesLogin: true },
  ),
  getContractDetail: backEndOperation<ById & { levers: string }, Whole<ContractSpecification>>(
    ({ id, levers }) => read('/contract-detail', { id, levers, locale: language() }),
    { payload: whole(contractIn), outlivesLogin: true },
  ),

  getBanners: backEndOperation<object, Banner[]>(
    () => read('/banners', { locale: language(), companyId: companyId() }),
    { payload: manyOf(bannerIn), outlivesLogin: true },
  ),
  /** Texts that take the place of the app's own of the same names. */
  getStaticContent: backEndOperation<{ section: string }, Record<string, string> | undefined>(
    ({ section }) => read('/static', { locale: language(), section }),
    { payload: ({ data }) => textsIn(data), outlivesLogin: true },
  ),
  getPopupContent: backEndOperation<{ region?: string }, CampaignPopup | undefined>(
    ({ region }) =>
      read('/popup', {
        companyId: companyId(),
        region: region ?? '',
        loginStatus: authStore.getState().accessToken ? 'AFTER_LOGIN' : 'BEFORE_LOGIN',
        locale: language(),
      }),
    { payload: ({ data }) => popupIn(data) },
  ),
}
