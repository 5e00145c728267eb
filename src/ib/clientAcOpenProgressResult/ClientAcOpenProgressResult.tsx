/*
 * Shows the outcome of a client application search as label and value pairs. The route params go
 * to the shared hook together with the client type, and what the hook returns goes on to the
 * shared view, which is handed the function that turns a row into facts.
 */
import type { OpeningProgressRow } from '@/core/api/openingRecords'
import { ACC_REG_TYPE } from '@/core/applications'
import type { ScreenProps } from '@/core/routes'
import { renderReportData } from '@/core/util/reportData'
import { textsOf, translator } from '@/i18n'
import type { Fact } from '@/ui'
import { mobileOf, ProgressResult, textOfCode } from '../progress/ProgressResult'
import { useProgressResult } from '../progress/useProgressResult'

const t = textsOf('clientAcOpenProgressResult')

/**
 * The dash stands in for a missing value. Where `||` is used an empty string gets it too, while
 * `??` replaces only null and undefined.
 */
const factsOf = (row: OpeningProgressRow): Fact[] => [
  [t('applyType'), row.appType === 'acc-open' || row.appType === 'sub-acc-open' ? t(row.appType) : '-'],
  [t('ibAc'), row.aeCode || '-'],
  [t('name'), row.nameEng || '-'],
  [t('country'), row.nationality ?? '-'],
  [t('mobile'), mobileOf(row) || '-'],
  [t('email'), row.email || '-'],
  [t('applyDate'), renderReportData(row.crtTime, 'date')],
  [t('status'), textOfCode('clientAcOpenProgressResult.statuses', row.statusId)],
  [t('extraCost'), String(row.accCommission ?? '-').replaceAll(';', ';\u200b')], // a line may break between fees, not within one
  [t('remark'), row.remarks ?? '-'],
]

export function ClientAcOpenProgressResult({ route }: ScreenProps<'CLIENT_AC_OPEN_PROGRESS_RESULT'>) {
  const result = useProgressResult(ACC_REG_TYPE.CLIENT, route.params)
  return <ProgressResult title={translator.t('clientAcOpenProgress.title')} result={result} factsOf={factsOf} />
}
