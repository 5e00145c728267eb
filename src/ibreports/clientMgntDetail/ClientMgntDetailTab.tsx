/*
 * Shows the client's facts from the model hook as a single scrolling card.
 */
import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Card } from '@/ui'
import { GUTTER } from '../rows/RowList'
import { useClientMgntDetailModel } from './useClientMgntDetailModel'
import type { ClientRoute } from './useReportTab'

export function ClientMgntDetailTab({ route }: { route: ClientRoute }) {
  const { bottom } = useSafeAreaInsets()
  const { formattedClientDetail } = useClientMgntDetailModel(route)
  // `paddingBottom` overrides `padding` on that side and keeps the last fact clear of the device's
  // bottom inset: an inset of 34 gives 52.
  return (
    <ScrollView tabIndex={0} contentContainerStyle={{ padding: GUTTER, paddingBottom: bottom + 18 }}>
      <Card facts={formattedClientDetail} />
    </ScrollView>
  )
}
