/*
 * Lays out one fee as a card of labelled lines. The record comes whole with the route, so this
 * screen asks the back end for nothing itself. Codes become words through titleOf, amounts get
 * their sign from dollars, and a missing value leaves its line empty but in place.
 */
import { View } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Card, cardPage, Page } from '@/ui'
import { portalTime } from '../texts'

const t = textsOf('copyTrading.info.feeDetail')

/**
 * A code without a text shows as itself, and a missing code gives an empty text and no lookup.
 */
const titleOf = (table: 'states' | 'reasons' | 'ownerTypes', code?: string) =>
  code ? translator.lookUp(`copyTrading.info.feeDetail.${table}.${code}`, { defaultValue: code }) : ''
/**
 * The test is for null and undefined, so a fee of 0 shows as "$0".
 */
const dollars = (amount?: number) => (amount == null ? '' : `$${amount}`)

/** One fee that a subscription has paid. */
export function CopyTradingInfoFeeDetail({ route }: ScreenProps<'COPY_TRADING_FEE_DETAIL'>) {
  const fee = route.params.data
  // One sentence made of four parts; a missing part goes in as an empty text, so that "undefined"
  // can't turn up in it.
  const sender = t('senderTemplate', {
    ownerType: titleOf('ownerTypes', fee.ownerType),
    ownerId: fee.ownerId ?? '',
    account: fee.externalAccount ?? '',
    server: fee.refs?.server?.name ?? '',
  })
  return (
    <Page isScrolling isContent>
      <View style={cardPage.body}>
        <Card
          facts={[
            [t('state'), titleOf('states', fee.state)],
            [t('externalAccount'), fee.externalAccount ?? ''],
            [t('platformId'), fee.platformId ?? ''],
            [t('requestAmount'), dollars(fee.amount)],
            [t('processAmount'), dollars(fee.processedAmount)],
            [t('reason'), titleOf('reasons', fee.reason)],
            [t('sender'), sender],
            [t('recipient'), fee.providerName ?? ''],
            [t('processTime'), portalTime(fee.processTime)],
          ]}
        />
      </View>
    </Page>
  )
}
