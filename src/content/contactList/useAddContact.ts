/*
 * Turns a scanned or photographed code into a chat room with the person it names. Codes enter
 * through onCode or handleOpenGallery, are split by fieldsOf and checked by processQRCodeData. One
 * with a name goes on to createRoom; one without waits in pendingId until confirmName sends it
 * through the same check with the typed name. Users who may not scan get ownCode instead, written
 * in the format that fieldsOf reads.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import type { ClientInfo } from '@/core/api/records'
import { messageApi, type NewRoom } from '@/core/api/useMessage'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { PermissionAction, PermissionMap } from '@/core/permissions'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAccountStage, useApp } from '@/core/state'
import { toast } from '@/core/toast'
import { getApiLangMapper } from '@/core/util/locale'
import { textsOf } from '@/i18n'
import { readCodes } from '@/platform/barcodes'
import { pickPhotos } from '@/platform/photos'
import { useOneRun } from '@/ui'

const t = textsOf('message')

/** The camera reports a code for as long as it sees it. */
const SCAN_PAUSE_MS = 2000

/**
 * Outside English the Chinese name comes first, and the English one fills in when it is missing.
 * With neither, the result is an empty text.
 */
const displayNameOf = ({ nameEng, nameChi }: ClientInfo, locale: string) =>
  (getApiLangMapper(locale) !== 'en' && nameChi) || nameEng || ''

/** A contact's code holds the client id, a comma and the name. */
function fieldsOf(code: string) {
  // '12,Ann' gives the id '12' and the name 'Ann'. A bare '12' gives an empty name, which later
  // leads to the question for one.
  const [id = '', name = ''] = code.split(',')
  return { id, name }
}

/** More digits than a number holds would be rounded to somebody else's id. */
const isClientId = (id: string) => /^\d+$/.test(id) && Number.isSafeInteger(Number(id))

/** Whoever holds the sales permission, of any application, scans; the others show their code. */
function useMayScan() {
  const mayScan = useAccountStage(s =>
    s.userPermission.some(entry => entry.functionCode === PermissionMap.RM_SALES && entry[PermissionAction.EXECUTE]),
  )
  // Once true this stays true, even if the permissions are emptied later. Setting it during the
  // render makes React render again at once, before the wrong mode is painted.
  const [isScanner, setScanner] = useState(mayScan)
  if (mayScan && !isScanner) setScanner(true)
  return isScanner
}

type Room = { roomId?: number } | null

/** Invites the other user once. After a lost answer the list of rooms tells at once, since the scanner closes. */
function openRoom(chain: Chain, data: NewRoom) {
  async function find(): Promise<Outcome<Room | undefined>> {
    // A failed read is returned as it is, so that it differs from a finished read that found no
    // invitation, which is 'done' with undefined data.
    const read = await chain.tell(messageApi.getContacts, { clientId: data.userId1 })
    if (read.kind !== 'done') return read
    const invitation = read.data?.find(
      room => room.status === 'NEW' && room.createUserId === data.userId1 && room.invitedUserId === data.userId2,
    )
    return { kind: 'done', data: invitation && { roomId: invitation.id } }
  }
  return once<Room>({
    chain,
    key: `chat with ${data.userId2}`,
    find,
    // Only a lost answer leads to a look at the rooms. If the invitation is there, the loss
    // becomes a success; if not, or if that read fails too, the caller gets the original outcome.
    async send() {
      const sent = await chain.tell(messageApi.createNewContract, { data })
      const found = sent.kind === 'lost' ? await find() : undefined
      return found?.kind === 'done' && found.data ? { kind: 'done', data: found.data } : sent
    },
  })
}

export function useAddContact({ onClose, onContactAdded }: { onClose: () => void; onContactAdded: () => unknown }) {
  const { navigate } = useAppNavigation()
  const isFocused = useIsFocused()
  const client = useAccountStage(s => s.clientInfo)
  const locale = useApp(s => s.locale)
  const isScanner = useMayScan()
  const { run, isRunning: isCreating } = useOneRun()
  const [isReading, setReading] = useState(false)
  /** The id of a code that waits for a name. */
  const [pendingId, setPendingId] = useState('')
  const [name, setName] = useState('')
  // The moment, on the performance.now clock, until which camera codes are ignored; 0 lets the
  // next one in. As a ref it changes without a render.
  const busyUntil = useRef(0)

  const clientId = client?.id
  const ownName = client ? displayNameOf(client, locale) : ''
  // Without a client there is neither a code to show nor an inviter, so the screen gives way to
  // the main one, but only while it has the focus.
  useEffect(() => {
    if (!clientId && isFocused) navigate(SCREENS.MAIN)
  }, [clientId, isFocused, navigate])

  const close = () => {
    busyUntil.current = 0
    onClose()
  }

  // The popup closes after success and failure alike. The notification needs the new room's id and
  // is skipped without one; it isn't awaited, so closing doesn't wait for it.
  const createRoom = (userId1: number, userId2: number, userName2: string) =>
    run(async chain => {
      const { ask, holds } = chain
      const created = await openRoom(chain, { userId1, userName1: ownName, userId2, userName2 })
      if (holds()) toast(t(created ? 'success.addContact' : 'error.addContact'))
      if (created) onContactAdded()
      const refId = created?.data?.roomId
      if (refId)
        ask(messageApi.sendMessageNotification, { refId, type: 'MESSAGE_INVITE', memberId: userId2, username: ownName })
      close()
    })

  // A name that is empty or '-' counts as missing: '12,-' stores the id '12', which opens the
  // question for a name, and lifts the scan pause.
  async function processQRCodeData(code: { id: string; name: string }) {
    if (!clientId) return
    const [id, theirName] = [code.id.trim(), code.name.trim()]
    if (!isClientId(id)) return toast(t('error.invalidQRCode'))
    if (theirName && theirName !== '-') return createRoom(clientId, Number(id), theirName)
    busyUntil.current = 0
    setPendingId(id)
  }

  return {
    mode: isScanner ? 'scanQRCode' : 'myQRCode',
    ownCode: `${clientId ?? ''},${ownName}`,
    isLoading: isReading || isCreating,
    close,

    async onCode(code: string) {
      // A code taken at 5000 ms blocks further ones until 7000 ms. The pause starts before any
      // work, so repeated reports of the same code are dropped; a code with an empty id is passed
      // over without a message.
      if (!code || performance.now() < busyUntil.current) return
      busyUntil.current = performance.now() + SCAN_PAUSE_MS
      const fields = fieldsOf(code)
      if (fields.id) await processQRCodeData(fields)
    },
    async handleOpenGallery() {
      const [photo] = await pickPhotos()
      if (!photo) return
      setReading(true)
      // A photo that can't be read counts as one without a code, so both end in the same message
      // and isReading is cleared either way.
      const [code] = await readCodes(photo).catch(() => [])
      setReading(false)
      if (code === undefined) toast(t('error.noQRCode'))
      else await processQRCodeData(fieldsOf(code))
    },

    isAskingName: pendingId !== '',
    name,
    setName,
    cancelName() {
      busyUntil.current = 0
      setPendingId('')
    },
    async confirmName(typed: string) {
      // A blank name returns before pendingId is cleared, so the question stays open. The call
      // further down still sees the old id, because this closure keeps its render's value.
      if (!typed.trim() || !pendingId) return
      setPendingId('')
      await processQRCodeData({ id: pendingId, name: typed })
    },
  }
}
