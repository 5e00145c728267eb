import { useState } from 'react'
import { Keyboard } from 'react-native'
import { refreshClient } from '@/core/account'
import { clientApi } from '@/core/api/useClient'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { useOneRun } from '@/ui'

export const LINES = ['addrResidential1', 'addrResidential2', 'addrResidential3'] as const
type Line = (typeof LINES)[number]
type Address = Record<Line, string>

/** The three lines of the client's address, and saving them. */
export function useAddressChange() {
  const { popTo } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  const client = useAccountStage(s => s.clientInfo)
  // The first record fills the untouched fields, also when it comes late: saving must erase no line that wasn't shown.
  const [first, setFirst] = useState(client)
  if (client && !first) setFirst(client)
  const [edits, setEdits] = useState<Partial<Address>>({})
  const address = Object.fromEntries(LINES.map(line => [line, edits[line] ?? first?.[line] ?? ''])) as Address

  const save = () =>
    run(async chain => {
      Keyboard.dismiss()
      const userId = String(client?.id ?? '')
      const isSaved = await chain.ask(clientApi.updateClientInfo, { userId, data: { id: userId, ...address } })
      if (isSaved && (await refreshClient(chain, { userId }))) popTo(SCREENS.PERSONAL_INFO)
    })

  return {
    address,
    setLine: (line: Line, text: string) => setEdits(before => ({ ...before, [line]: text })),
    canSave: !!address.addrResidential1 && LINES.some(line => address[line] !== client?.[line]),
    isRunning,
    save,
  }
}
