import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { AppState, Keyboard } from 'react-native'
import { type ChatRoom, messageApi, type Outgoing } from '@/core/api/useMessage'
import { beginChain, type Chain } from '@/core/http/chain'
import { overlayJob } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { toast } from '@/core/toast'
import { textsOf } from '@/i18n'
import { base64Of, pickPhotos } from '@/platform/photos'
import { useOneRun } from '@/ui'
import { POLL_MS, partiesOf } from '../chatRooms'
import { createMessageFeed } from './messageFeed'

const t = textsOf('message')

/** The room, loaded each time the screen comes to the front. Without it there is only the contact list. */
function useRoom(contactId: number) {
  const { popTo } = useAppNavigation()
  const [room, setRoom] = useState<ChatRoom>()
  useFocusEffect(
    useCallback(() => {
      const setLoading = overlayJob()
      const { ask, holds } = beginChain()
      let isAwaited = true
      const stopWaiting = () => {
        if (isAwaited) setLoading(false)
        isAwaited = false
      }
      setLoading(true)
      ask(messageApi.getContactDetail, { contactId }).then(reply => {
        if (!isAwaited) return
        stopWaiting()
        if (reply?.data?.id) setRoom(reply.data)
        // Not on top of this screen: going back from the list would only lead to the list again.
        else if (holds()) popTo(SCREENS.MESSAGE_CENTER)
      })
      return stopWaiting
    }, [contactId, popTo]),
  )
  return [room, setRoom] as const
}

/** One visit to one room: `contactId` must not change. */
export function useConversation(contactId: number) {
  const clientId = useAccountStage(s => s.clientInfo?.id) ?? 0
  const isFocused = useIsFocused()
  const { run, isRunning: isAnswering } = useOneRun({ locks: false })
  const [room, setRoom] = useRoom(contactId)
  const [photosOnTheirWay, setPhotosOnTheirWay] = useState(0)
  const [feed] = useState(() => createMessageFeed(contactId))
  const { messages, hasLoaded, isLoadingOlder } = feed.store()
  useEffect(() => feed.end, [feed])

  const status = room ? room.status : 'NEW'
  const isShown = isFocused && status !== 'NEW' && status !== 'REJECTED'
  const isAnswered = useRef(false)
  isAnswered.current = status !== 'NEW'
  useEffect(() => {
    if (!isFocused) return
    const timer = setInterval(() => isAnswered.current && feed.loadNewest(), POLL_MS)
    return () => clearInterval(timer)
  }, [isFocused, feed])

  // A browser goes on polling in a hidden tab, where nobody reads.
  useEffect(() => {
    if (!isShown || !messages.length) return
    const markRead = () => AppState.currentState !== 'background' && feed.markRead(clientId)
    markRead()
    const returns = AppState.addEventListener('change', markRead)
    return () => returns.remove()
  }, [isShown, messages, feed, clientId])

  const answer = (isApproved: boolean) =>
    run(async ({ ask, holds }) => {
      if (!(await ask(isApproved ? messageApi.approveContact : messageApi.rejectContact, { contactId }))) {
        if (holds()) toast(t(isApproved ? 'error.approveContact' : 'error.rejectContact'))
        return
      }
      setRoom(held => held && { ...held, status: isApproved ? 'ACTIVE' : 'REJECTED' })
      const { createUserId: memberId, createUsername: username } = room ?? {}
      if (!isApproved || !memberId) return
      ask(messageApi.sendMessageNotification, { refId: contactId, type: 'MESSAGE_APPROVE', memberId, username })
    })

  /** Only a reply with a `messageId` means that the message was sent. */
  async function send({ ask, holds }: Chain, outgoing: Outgoing) {
    const reply = await ask(messageApi.sendMessage, { contactId, ...outgoing })
    const messageId = reply?.data?.messageId
    if (!messageId && holds()) toast(t('error.sendMessage'))
    return { isAnswered: !!reply, messageId }
  }

  async function onSendMessage(text: string) {
    const chain = beginChain()
    const { isAnswered, messageId } = await send(chain, { message: text })
    const { own, other } = room ? partiesOf(room, clientId) : {}
    if (messageId && other?.id) {
      const notice = { refId: `${contactId}_${messageId}`, memberId: other.id, username: own?.name, content: text }
      chain.ask(messageApi.sendMessageNotification, { type: 'MESSAGE_SEND', ...notice })
    }
    if (isAnswered) feed.loadNewest()
    return !!messageId
  }

  async function onPressAttachment() {
    const chain = beginChain()
    Keyboard.dismiss()
    const [photo] = await pickPhotos()
    if (!photo) return
    Keyboard.dismiss()
    setPhotosOnTheirWay(count => count + 1)
    const fileContentBase64 = await base64Of(photo).catch(() => '')
    if (fileContentBase64) await send(chain, { fileName: photo.name, fileType: photo.type, fileContentBase64 })
    else toast(t('error.sendMessage'))
    setPhotosOnTheirWay(count => count - 1)
  }

  return {
    clientId,
    room,
    status,
    isAnswering,
    onApprove: () => answer(true),
    onReject: () => answer(false),
    history: { messages, hasLoaded, isLoadingOlder, onLoadOlder: feed.loadOlder },
    isSendingPhoto: photosOnTheirWay > 0,
    onSendMessage,
    onPressAttachment,
  }
}
