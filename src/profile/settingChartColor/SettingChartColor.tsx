/*
 * Lets the user pick which colour stands for a rising and which for a falling price. The shared
 * choice page shows the rows, and a confirmed mode goes into the trade store, from which the
 * current mark is read too.
 */
import { useAppNavigation } from '@/core/routes'
import { type CandleDisplayMode, tradeRelatedStore, useTradeRelatedStore } from '@/core/state'
import { getPriceStyle } from '@/core/util/price'
import { textsOf } from '@/i18n'
import { ChoicePage } from '../ChoicePage'
import { TrendArrows } from '../pictures'

const t = textsOf('systemSetting')

const modes = [
  ['GREEN_UP_RED_DOWN', 'greenRaise'],
  ['RED_UP_GREEN_DOWN', 'redRaise'],
] as const

export function SettingChartColor() {
  const { goBack } = useAppNavigation()
  const apply = (mode: CandleDisplayMode) => {
    tradeRelatedStore.getState().update('candleDisplayMode', mode)
    goBack()
  }
  const options = modes.map(([key, label]) => {
    // Asked for the row's own mode instead of the stored one, so each row's arrows show what
    // choosing it would give.
    const { highColor, lowColor } = getPriceStyle(key)
    return { key, label: t(label), picture: <TrendArrows rise={highColor} drop={lowColor} /> }
  })
  return (
    <ChoicePage
      title={t('title1')}
      componentName="SettingChartColor"
      btnKey="chart_color"
      options={options}
      current={useTradeRelatedStore(s => s.candleDisplayMode)}
      onConfirm={apply}
    />
  )
}
