/*
 * Builds one dropdown out of two constant tables, where each entry carries its own onPress and
 * navigates by itself. Entries of both tables pass on the dashboard's period as days. The selector
 * stays disabled until an IB is selected, because the list reports are opened for its code.
 */
import { StyleSheet } from 'react-native'
import { IB_PLATFORM, TEAM_PERF_VIEW_TYPE } from '@/core/constants'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useIbHome } from '@/core/state'
import { translator } from '@/i18n'
import { DropDownSelector, useAppTheme } from '@/ui'
import { localDay } from '../period'

/**
 * Pairs of route and title key. They are opened with one common set of parameters, so a screen
 * that needs others doesn't belong in this table.
 */
const lists = [
  [SCREENS.IB_REPORT_MONEY_IN_OUT_LIST, 'ibReport.moneyInOut'],
  [SCREENS.IB_REPORT_OPEN_POS_LIST, 'ibReport.openPos'],
  [SCREENS.IB_REPORT_OPEN_POS_SUMMARY_LIST, 'ibReport.openPosSummary'],
  [SCREENS.IB_REPORT_CLOSE_POS_LIST, 'ibReport.closePos'],
  [SCREENS.IB_REPORT_TRADE_HISTORY_LIST, 'ibReport.tradeHistory'],
  [SCREENS.CLIENT_MGMT_SUMMARY_LIST, 'tabs.ibClientManagement'],
] as const
/**
 * These open one and the same screen and differ in the viewType they pass.
 */
const views = [
  [TEAM_PERF_VIEW_TYPE.TEAM, 'ibTeamManagement.displayMethodTeam'],
  [TEAM_PERF_VIEW_TYPE.IB, 'ibTeamManagement.displayMethodIB'],
  [TEAM_PERF_VIEW_TYPE.CLIENT, 'ibTeamManagement.displayMethodClient'],
] as const
const unfiltered = { accountGroup: 'ALL', ccy: 'ALL', leverage: 'ALL', platformId: IB_PLATFORM.ALL }

/** Opens a report for the selected IB and the period that the dashboard shows. */
export function ReportSelector({ startDate, endDate }: { startDate: string; endDate: string }) {
  const { t } = translator
  const { appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const aeNode = useIbHome(s => s.currentSelectedIb?.aeCode)
  // The dashboard's requests use the same localDay on the same kind of dates, so a report covers
  // the days that the figures cover.
  const [fromDate, toDate] = [localDay(startDate), localDay(endDate)]
  const reports = [
    ...lists.map(([route, title]) => ({
      title: t(title),
      value: route as string,
      // Built anew on each render, so a press uses the IB and period shown at that time.
      onPress: () => navigate(route, { aeNode, fromDate, toDate, ...unfiltered }),
    })),
    ...views.map(([viewType, title]) => ({
      title: `${t('ibTeamManagement.performance')} - ${t(title)}`,
      value: viewType,
      // This screen takes its dates as startDate and endDate, not fromDate and toDate, and is
      // given no aeNode.
      onPress: () => navigate(SCREENS.IB_TEAM_MGMT_PERF_DETAIL, { viewType, startDate: fromDate, endDate: toDate }),
    })),
  ]
  return (
    <DropDownSelector
      id="report"
      hiddenHeader
      placeHolder={t('tabs.ibReport')}
      placeHolderColor={appTheme.coreTextColor.color}
      popupHeader={t('tabs.ibReport')}
      data={reports}
      disabled={!aeNode}
      dropDownContainerStyle={[styles.field, appTheme.cardBgColor]}
    />
  )
}

const styles = StyleSheet.create({ field: { borderWidth: 0, borderRadius: 8 } })
