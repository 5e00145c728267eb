import { useRef, useState } from 'react'
import type { Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { toast } from '@/core/toast'
import { type CsvColumn, toCsv } from '@/core/util/csv'
import { translator } from '@/i18n'
import { type Run, useOneRun } from '@/ui'
import { downloadCsv, isExportCsvFail } from './downloadCsv'

type Export<Row> = {
  /** Gives nothing after a failure, which it has told. */
  rows: (chain: Chain) => Row[] | Promise<Row[] | undefined>
  /** These two are asked once the rows are there. The name has no ending. */
  columns: () => CsvColumn<Row>[]
  name: () => string
}

async function exportRows<Row>({ rows, columns, name }: Export<Row>, run: Run, onSheetOpen: () => void) {
  try {
    const found = await rows(run)
    if (!found || run.isLeft()) return // no sheet opens over another screen
    const shared = downloadCsv({ csvString: toCsv(columns(), found), folderName: 'Report', fileName: `${name()}.csv` })
    onSheetOpen()
    toast(translator.t((await shared) ? 'common.exportSuccess' : 'common.exportFail'))
  } catch (error) {
    const message = (error as Error | undefined)?.message
    console.log('export cvs error = ', message)
    if (isExportCsvFail(message)) toast(translator.t('common.exportFail'))
  }
}

/** What an export link does: turns a report's rows into a CSV file, under the loading overlay, and shares it. */
export function useExport<Row>(report: Export<Row>) {
  const { run } = useOneRun({ locks: false })
  const newest = useRef(report)
  newest.current = report
  // The guard ends when the share sheet opens, since some apps never tell the sheet what became of the file.
  const [press] = useState(
    () => () =>
      run(
        each =>
          new Promise<void>(free => void underOverlay(() => exportRows(newest.current, each, free)).finally(free)),
      ),
  )
  return press
}
