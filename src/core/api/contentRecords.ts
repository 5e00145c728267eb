// How editorial content and notifications are read.
import { isText } from '@/core/util/is'
import { dictionaryIn, ids, listIn, numbers, plain, type Reader, record, shape, texts } from '@/core/util/shape'
import { textIn } from '@/core/util/typed'
import type {
  AnalysisArticle,
  Announcement,
  Banner,
  CampaignPopup,
  ContractCategory,
  ContractSpecification,
  Latest,
  Notice,
  NotiSummary,
  Promotion,
  StrategyArticle,
} from './useContents'

const latestIn = listIn(shape<Latest>({ ...texts('msgSc', 'msgTc', 'msgEn', 'datetime'), ...numbers('total') }))
export const notiSummaryIn = shape<NotiSummary>({ summary: latestIn, promotions: latestIn, announcement: latestIn })

export const promotionIn: Reader<Promotion> = record(plain('id'), {
  ...plain('createdAt', 'pushTime'),
  ...texts('titleSc', 'titleTc', 'titleEn', 'descriptionSc', 'descriptionTc', 'descriptionEn'),
  ...texts('imageSc', 'imageTc', 'imageEn', 'linkUrlSc', 'linkUrlTc', 'linkUrlEn'),
})
export const announcementIn: Reader<Announcement> = record(plain('id'), {
  ...plain('publishDate'),
  ...texts('title', 'content'),
})
export const noticeIn: Reader<Notice> = record(plain('id'), { ...plain('createdAt'), ...texts('title') })
export const analysisIn: Reader<AnalysisArticle> = record(plain('id'), {
  ...plain('pubtime'),
  ...texts('title', 'cover', 'description', 'content'),
})
export const bannerIn: Reader<Banner> = record(texts('image'), texts('linkUrl'))
export const popupIn = shape<CampaignPopup>({ ...plain('id', 'updatedAt'), ...texts('image') })
export const textsIn = dictionaryIn(textIn)

export const categoryIn = shape<ContractCategory>({
  ...plain('id'),
  ...texts('name'),
  children: listIn(record({ ...ids('id'), ...texts('title') }, {})),
})
export const contractIn = shape<ContractSpecification>({
  title: textsIn,
  // A cell that can't be read keeps its place: the columns stand side by side.
  info: dictionaryIn(cell => (Array.isArray(cell) ? cell.map(text => textIn(text) ?? '') : textIn(cell))),
  ...texts('description'),
  levers: listIn(record(texts('id', 'name'), {})),
})

type Content = NonNullable<NonNullable<StrategyArticle['analysis']>['content']>
type Header = NonNullable<Content['header']>
const elementIn = shape<{ _?: string }>(texts('_'))
const contentIn = shape<Content>({
  header: shape<Header>({
    media: elementIn,
    ...texts('date', 'hour'),
    option: shape<NonNullable<Header['option']>>({ watch: listIn(elementIn) }),
  }),
  story: shape<NonNullable<Content['story']>>({
    ...texts('title', 'keywords', 'summary'),
    paragraph: listIn(given => (isText(given) ? given : (elementIn(given) ?? ''))),
  }),
})
const articleIn = shape<StrategyArticle>({ analysis: shape<{ content?: Content }>({ content: contentIn }) })
/** A single article comes without a list around it. */
const articlesIn: Reader<StrategyArticle[]> = given => listIn(articleIn)([given].flat())
type Items = { article?: StrategyArticle[] }
export const researchIn = shape<{ items?: Items }>({ items: shape<Items>({ article: articlesIn }) })
