/*
 * Shows the outcome of a sub-IB application search. The route params go to the shared hook with
 * the IB type, and its result goes to the shared view along with the function that turns a row
 * into facts.
 */
import type { OpeningProgressRow } from '@/core/api/openingRecords'
import { ACC_REG_TYPE } from '@/core/applications'
import type { ScreenProps } from '@/core/routes'
import { renderReportData } from '@/core/util/reportData'
import { translator } from '@/i18n'
import type { Fact } from '@/ui'
import { mobileOf, ProgressResult, textOfCode } from '../progress/ProgressResult'
import { useProgressResult } from '../progress/useProgressResult'

const { t } = translator

/**
 * The labels come from two text groups, the search's and the result's, so a changed key in either
 * one shows up here.
 */
const factsOf = (row: OpeningProgressRow): Fact[] => [
  [t('ibAcOpenProgressResult.ibAc'), row.appCode || '-'],
  [t('ibAcOpenProgress.name'), row.nameEng || '-'],
  [t('ibAcOpenProgress.mobile'), mobileOf(row)],
  [t('ibAcOpenProgress.email'), row.email || '-'],
  [t('ibAcOpenProgressResult.applyDate'), renderReportData(row.crtTime, 'date')],
  [t('ibAcOpenProgressResult.status'), textOfCode('ibAcOpenProgressResult.statuses', row.statusId)],
  [t('ibAcOpenProgressResult.remark'), row.remarks ?? '-'],
]

export function IBAcOpenProgressResult({ route }: ScreenProps<'IB_AC_OPEN_PROGRESS_RESULT'>) {
  const result = useProgressResult(ACC_REG_TYPE.IB, route.params)
  return <ProgressResult title={t('ibAcOpenProgress.title')} result={result} factsOf={factsOf} />
}
