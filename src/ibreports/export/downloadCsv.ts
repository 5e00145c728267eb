import { shareTextFile } from '@/platform/shareText'

type Download = { csvString: string; folderName: string; fileName: string }

/** Tells a spreadsheet that the file is UTF-8. */
const BYTE_ORDER_MARK = '\uFEFF'

/** Writes the file and opens the share sheet; resolves with whether it was shared, and rejects when it was dismissed. */
export const downloadCsv = ({ csvString, folderName, fileName }: Download) =>
  // A name holds codes from the back end, which must not lead out of the folder.
  shareTextFile(folderName, fileName.replace(/[/\\]/g, '-'), BYTE_ORDER_MARK + csvString, 'text/csv')

/** False for the messages with which the share sheet reports that the user dismissed it. */
export const isExportCsvFail = (message?: string) => message !== 'User did not share' && message !== 'CANCELLED'
