// How editorial content and notifications are read.
import { isText } from '@/core/util/is'
import {
  dictionaryIn,
  ids,
  instants,
  listIn,
  moments,
  numbers,
  partial,
  type Read,
  record,
  texts,
} from '@/core/util/shape'
import { textIn } from '@/core/util/typed'

/** The latest message of one kind, and how many there are. */
const latestIn = partial({ ...texts('msgSc', 'msgTc', 'msgEn', 'datetime'), ...numbers('total') })
export type Latest = Read<typeof latestIn>
const summaryIn = listIn(latestIn)
export const notiSummaryIn = partial({ summary: summaryIn, promotions: summaryIn, announcement: summaryIn })
export type NotiSummary = Read<typeof notiSummaryIn>

/** `description…` is HTML, `image…` a path under the back end's address. Without a `linkUrl…` there is no page to open. */
export const promotionIn = record(ids('id'), {
  ...instants('createdAt', 'pushTime'),
  ...texts('titleSc', 'titleTc', 'titleEn', 'descriptionSc', 'descriptionTc', 'descriptionEn'),
  ...texts('imageSc', 'imageTc', 'imageEn', 'linkUrlSc', 'linkUrlTc', 'linkUrlEn'),
})
export type Promotion = Read<typeof promotionIn>
/** In lists without its `content`, which is HTML. */
export const announcementIn = record(ids('id'), { ...instants('publishDate'), ...texts('title', 'content') })
export type Announcement = Read<typeof announcementIn>
export const noticeIn = record(ids('id'), { ...instants('createdAt'), ...texts('title') })
export type Notice = Read<typeof noticeIn>
/** `cover` is a whole address. Lists have the `description` and single articles the `content`, both in HTML. */
export const analysisIn = record(ids('id'), {
  ...instants('pubtime'),
  ...texts('title', 'cover', 'description', 'content'),
})
export type AnalysisArticle = Read<typeof analysisIn>

/** `image` is a path under the back end's address, here and in the pop-up. */
export const bannerIn = record(texts('image'), texts('linkUrl'))
export type Banner = Read<typeof bannerIn>
export const popupIn = partial({ ...ids('id'), ...moments('updatedAt'), ...texts('image') })
export type CampaignPopup = Read<typeof popupIn>
export const textsIn = dictionaryIn(textIn)

export const categoryIn = partial({
  ...ids('id'),
  ...texts('name'),
  children: listIn(record({ ...ids('id'), ...texts('title') }, {})),
})
export type ContractCategory = Read<typeof categoryIn>
export const contractIn = partial({
  title: textsIn,
  // A cell that can't be read keeps its place: the columns stand side by side.
  info: dictionaryIn(cell => (Array.isArray(cell) ? cell.map(text => textIn(text) ?? '') : textIn(cell))),
  ...texts('description'),
  levers: listIn(record(texts('id', 'name'), {})),
})
export type ContractSpecification = Read<typeof contractIn>

const elementIn = partial(texts('_'))
const contentIn = partial({
  /** `date` is "YYYYMMDD" and `hour` "HH:mm" in Berlin. */
  header: partial({ media: elementIn, ...texts('date', 'hour'), option: partial({ watch: listIn(elementIn) }) }),
  story: partial({
    /** `keywords` is the instrument: "EUR/USD". */
    ...texts('title', 'keywords', 'summary'),
    /** The last one may be a record: the disclaimer. */
    paragraph: listIn(given => (isText(given) ? given : (elementIn(given) ?? ''))),
  }),
})
/** What a research article tells, as the research service nests it. */
const articleIn = partial({ analysis: partial({ content: contentIn }) })
export type StrategyArticle = Read<typeof articleIn>
/** A single article comes without a list around it. */
const articlesIn = (given: unknown) => listIn(articleIn)([given].flat())
export const researchIn = partial({ items: partial({ article: articlesIn }) })
