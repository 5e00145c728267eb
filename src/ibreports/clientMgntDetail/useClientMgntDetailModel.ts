/*
 * Turns the client row that came with the route into labelled facts, and adds contact data where
 * the user may see it. The account facts need no request, so they show at once. The contact lines
 * depend on the user's permission or on the IB's own codes. Their values come from a separate
 * request, which waits until the company's platform is known; its answer changes the state, and
 * the facts are built again.
 */
import { useEffect, useState } from 'react'
import type { ClientAccountSummaryRow } from '@/core/api/reportRecords'
import { type TradingAccountInfo, tradingAccountApi } from '@/core/api/useTradingAccount'
import { untilAnswered } from '@/core/http/untilAnswered'
import { isSalesStaff } from '@/core/permissions'
import { type accountStageStore, useAccountStage, useIbHome } from '@/core/state'
import { isRecord } from '@/core/util/is'
import { renderReportData } from '@/core/util/reportData'
import { CCY } from '@/gateway/profit'
import { textsOf } from '@/i18n'
import type { Fact } from '@/ui'
import { dayText, dollars, groupText, momentText, orDash, text } from '../values'
import type { ClientRoute } from './useReportTab'

const t = textsOf('ibClientMgntDetail')

/**
 * Tests for null and undefined only, so a 0 is shown as a value and not as a dash.
 */
const given = (value: unknown, show: (value: unknown) => string) => (value == null ? '-' : show(value))
/**
 * Whatever is no number becomes 0: "abc" gives "0%", 150 gives "150%".
 */
const percent = (value: unknown) => `${Number(value) || 0}%`
const statuses = () => [
  { value: 'A', label: t('statusYes') },
  { value: 'C', label: t('statusNo') },
  { value: 'R', label: t('statusRestricted') },
]

const contactFacts = ({ email, mobileNo, cltCode }: TradingAccountInfo): Fact[] => [
  [t('email'), orDash(email)],
  [t('mobile'), orDash(mobileNo)],
  [t('clientAc'), orDash(cltCode)],
]

const accountFacts = (item: ClientAccountSummaryRow): Fact[] => {
  const unit = item.ccy === CCY.USC ? 100 : 1 // such an account counts in cents
  // With a unit of 100, a balance of 12345 goes to `dollars` as 123.45. Leverage and margin level
  // are no amounts of money and skip this division.
  const inDollars = (value?: number) => (value == null ? '-' : dollars(value / unit))
  return [
    [t('leverage'), given(item.leverage, text)],
    [t('accountGroup'), groupText(item.accountGroup)],
    [t('balance'), inDollars(item.currBalance)],
    [t('pnl'), inDollars(item.fltPl)],
    [t('netValue'), inDollars(item.equity)],
    [t('usedMargin'), inDollars(item.margin)],
    [t('freeMargin'), inDollars(item.marginFree)],
    [t('marginLevel'), given(item.marginLevel, percent)],
    [t('credit'), inDollars(item.credit)],
    [t('status'), orDash(renderReportData(item.status, undefined, statuses()))],
    [t('platform'), given(item.platformName, text)],
    [t('regDate'), dayText(item.joinDt)],
    [t('lastUpdateTime'), momentText(item.lastModTime)],
  ]
}

/** Contacts are kept on the company's platform of the type 1. */
function contactPlatformId({ companyDetail }: ReturnType<typeof accountStageStore.getState>) {
  const platforms = companyDetail?.tradingPlatform
  if (!Array.isArray(platforms)) return undefined
  // Entries that are no records are dropped first, since destructuring a null would throw.
  // `Number` lets a type of "1" match as well as 1, and the first match with an id wins.
  const found = platforms.filter(isRecord).find(({ platformType, id }) => Number(platformType) === 1 && id != null)
  return found?.id as number | undefined
}

/** A client's facts. How to reach him is shown to sales staff, and to the IB whose own client he is. */
export function useClientMgntDetailModel({ item }: ClientRoute) {
  const isSales = useAccountStage(s => isSalesStaff(s.userPermission))
  const isOwnClient = useIbHome(s => !!s.aeNode?.some(({ aeCode }) => aeCode === item.aeCode))
  const showsContact = isSales || isOwnClient
  const [contact, setContact] = useState<TradingAccountInfo>({})

  // The permissions and the company may come later than the page.
  const platformId = useAccountStage(contactPlatformId)
  // Runs again when the right to see contacts, the platform or the client changes. React gets what
  // `untilAnswered` returns as the cleanup of the earlier run.
  useEffect(() => {
    if (!showsContact || platformId === undefined) return
    const requestBody = { accountCode: item.cltCode, platformId }
    return untilAnswered(
      hiddenAlert => tradingAccountApi.getTradingAccountInfo({ requestBody, hiddenAlert }),
      setContact,
    )
  }, [showsContact, platformId, item.cltCode])

  // Until the answer comes `contact` is an empty object, yet its three lines already stand in
  // place.
  const formattedClientDetail: Fact[] = [
    [t('clientName'), orDash(item.cltName)],
    ...(showsContact ? contactFacts(contact) : []),
    ...accountFacts(item),
  ]
  return { formattedClientDetail }
}
