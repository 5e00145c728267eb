/*
 * Shows a team's client accounts as cards that lead to a client's detail. The model hook runs the
 * report for the search in the route and supplies the rows and the press handler. `ReportList`
 * draws the rows with `ClientCard`.
 */
import { createContext, useContext } from 'react'
import { StyleSheet } from 'react-native'
import type { ClientAccountSummaryRow } from '@/core/api/reportRecords'
import { flex, fontSize } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, Card } from '@/ui'
import { ReportList } from '../reportList/ReportList'
import type { RowProps } from '../rows/RowList'
import { text } from '../values'
import { summaryFacts, useClientMgntSumListModel } from './useClientMgntSumListModel'

/**
 * Undefined outside the provider, where a card's button does nothing.
 */
const OpenClient = createContext<((item: ClientAccountSummaryRow) => void) | undefined>(undefined)

/** A team's clients, one card an account. */
export function ClientMgntSummaryList({ route }: ScreenProps<'CLIENT_MGMT_SUMMARY_LIST'>) {
  const model = useClientMgntSumListModel(route.params)
  // A card gets only `RowProps`, so the handler travels by context. `ClientCard` can then stay a
  // module-level component; one made during render would be a new type each time, and React would
  // remount the cards.
  return (
    <OpenClient value={model.onPressMoreDetail}>
      <ReportList
        title={translator.t('tabs.ibClientManagement')}
        model={model}
        rows={model.summaryList}
        Row={ClientCard}
        columns={3}
      />
    </OpenClient>
  )
}

function ClientCard({ data }: RowProps<ClientAccountSummaryRow>) {
  const open = useContext(OpenClient)
  const title = translator.t('ibClientMgntSumList.moreDetail')
  // The buttons share one title, so the client's code goes into the label that a screen reader
  // speaks.
  return (
    <Card facts={summaryFacts(data)} style={styles.card}>
      <Button
        title={title}
        accessibilityLabel={`${title}, ${text(data.cltCode)}`}
        onPress={() => open?.(data)}
        style={styles.more}
        textStyle={styles.moreText}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 8, marginBottom: 12 },
  more: { ...flex.end, width: 'auto', marginTop: 6, paddingHorizontal: 16 },
  moreText: { fontSize: fontSize.sm, lineHeight: 20, paddingVertical: 8 },
})
