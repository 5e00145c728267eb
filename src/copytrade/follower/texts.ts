// How the portal's figures and times are written.
import type { CopyTradeOffer } from '@/core/api/useCopyTrade'
import { addNumberSeparator } from '@/core/util/format'
import { convertMt4TimeToGMT, ISO_8601 } from '@/core/util/time'
import { offerInterval, titleOf } from '../codes'

type Figure = number | null | undefined

/** "-USD$1,234.5" */
export const printPrice = (amount: Figure, currency?: string | null) =>
  amount == null ? '-' : `${amount < 0 ? '-' : ''}${currency ?? ''}$${addNumberSeparator(Math.abs(amount))}`

export const percent = (value: Figure) => (value == null ? '-' : `${value}%`)

export const plusOf = (value: Figure) => ((value ?? 0) > 0 ? '+' : '')

/** A time of the trading server, in the phone's zone; empty without one. */
export const portalTime = (time: string | null | undefined, format = 'YYYY-MM-DD HH:mm:ss') =>
  time ? convertMt4TimeToGMT(time, ISO_8601, format) : ''

/** "20% (Monthly)" */
export const feeText = ({ performance }: CopyTradeOffer, blank = ' ') =>
  performance?.fee != null ? `${performance.fee}%${blank}(${titleOf(offerInterval(), performance.interval)})` : '-'
