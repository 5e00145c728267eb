/*
 * Runs one visit to a chat room: it loads the room, polls its messages, marks them read, answers
 * an invitation and sends texts and photos. The room's status steers the rest: messages are polled
 * once it is no longer NEW, and the room itself is read again at each poll until it is ACTIVE. The
 * messages live in the feed's store, which the sending also consults to tell its own new message
 * from those already held.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { AppState, Keyboard } from 'react-native'
import { type ChatRoom, messageApi, type Outgoing } from '@/core/api/useMessage'
import { beginChain, type Chain } from '@/core/http/chain'
import { isAnswered } from '@/core/http/operation'
import { overlayJob } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { toast } from '@/core/toast'
import { textsOf } from '@/i18n'
import { base64Of, pickPhotos } from '@/platform/photos'
import { useOneRun } from '@/ui'
import { POLL_MS, partiesOf } from '../chatRooms'
import type { ChatItem } from './chatItems'
import { createMessageFeed } from './messageFeed'

const t = textsOf('message')

/** An answer to an invitation stands: a reading that began before it changes nothing. */
const newer = (held: ChatRoom | undefined, read: ChatRoom) =>
  held && held.status !== 'NEW' && read.status === 'NEW' ? held : read

/**
 * The room, loaded each time the screen comes to the front. Without it there is only the contact list; one that is known
 * stays when a later reading gets no answer, and the draft with it.
 */
function useRoom(contactId: number) {
  const { popTo } = useAppNavigation()
  const [room, setRoom] = useState<ChatRoom>()
  // A ref, so that the focus callback can read it without depending on the room; otherwise each
  // new room object would make the callback anew and load the room again.
  const isKnown = useRef(false)
  useFocusEffect(
    useCallback(() => {
      const setLoading = overlayJob()
      const { tell, holds } = beginChain()
      // The reply and the loss of focus both end the wait. Whichever comes first turns the loading
      // off, and a reply that comes after the focus has gone is dropped.
      let isAwaited = true
      const stopWaiting = () => {
        if (isAwaited) setLoading(false)
        isAwaited = false
      }
      setLoading(true)
      tell(messageApi.getContactDetail, { contactId }).then(reply => {
        if (!isAwaited) return
        stopWaiting()
        const read = reply.kind === 'done' ? reply.data : undefined
        if (read?.id) {
          isKnown.current = true
          setRoom(held => newer(held, read))
        } else if (isKnown.current && !isAnswered(reply)) return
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
  const [isApproving, setApproving] = useState(false)
  const [room, setRoom] = useRoom(contactId)
  const [photosOnTheirWay, setPhotosOnTheirWay] = useState(0)
  // Made once, with the first `contactId`, while the effects below follow the prop: a changed one
  // would mix the messages of one room with the status of another.
  const [feed] = useState(() => createMessageFeed(contactId))
  /** Two messages may say the same. */
  const sentIds = useRef(new Set<number>())
  const { messages, hasLoaded, isLoadingOlder } = feed.store()
  // `feed.end` is the cleanup itself, so it runs at unmount; from then on the feed asks for no
  // page and drops one that is still on its way.
  useEffect(() => feed.end, [feed])

  const status = room ? room.status : 'NEW'
  // A rejected room still loads its messages, but they are not marked as read.
  const isShown = isFocused && status !== 'NEW' && status !== 'REJECTED'
  // The effect below depends on this and not on `room`: each reading of the status puts a new
  // object there, which would restart the timer and load the messages once more.
  const isKnown = !!room
  useEffect(() => {
    if (!isFocused || !isKnown) return
    const { ask } = beginChain()
    const loadMessages = () => status !== 'NEW' && feed.loadNewest()
    /** Somebody may be waiting here for the other's answer. */
    const readStatus = async () => {
      // An ACTIVE room needs no further reading. When the status changes, the effect starts again,
      // so that messages held back under NEW are loaded at once and not a poll later.
      const read = status !== 'ACTIVE' && (await ask(messageApi.getContactDetail, { contactId }))
      const now = read ? read.data : undefined
      if (now?.id) setRoom(held => newer(held, now))
    }
    loadMessages()
    const timer = setInterval(() => {
      loadMessages()
      readStatus()
    }, POLL_MS)
    return () => clearInterval(timer)
  }, [isFocused, isKnown, status, contactId, feed, setRoom])

  // A browser goes on polling in a hidden tab, where nobody reads.
  useEffect(() => {
    // `messages` keeps its identity through a poll without news, so this starts again only when
    // something changed. The timer is for ids that `markRead` has released because no answer came,
    // the listener for a return from the background.
    if (!isShown || !messages.length) return
    const markRead = () => AppState.currentState !== 'background' && feed.markRead(clientId)
    markRead()
    const returns = AppState.addEventListener('change', markRead)
    const timer = setInterval(markRead, POLL_MS)
    return () => {
      returns.remove()
      clearInterval(timer)
    }
  }, [isShown, messages, feed, clientId])

  const answer = (isApproved: boolean) =>
    run(async ({ ask, tell, holds }) => {
      setApproving(isApproved)
      const given = await tell(isApproved ? messageApi.approveContact : messageApi.rejectContact, { contactId })
      // Without an answer, or given from another device, the room says what holds.
      const read = given.kind === 'done' ? undefined : await ask(messageApi.getContactDetail, { contactId })
      // A given answer sets the status by itself; otherwise the room's own status counts. If a
      // rejection gets no answer and the room reads ACTIVE, the room becomes ACTIVE here too, and
      // the approval notice below is not sent.
      const now = given.kind === 'done' ? (isApproved ? 'ACTIVE' : 'REJECTED') : (read?.data?.status ?? 'NEW')
      if (now === 'NEW') {
        if (holds()) toast(t(isApproved ? 'error.approveContact' : 'error.rejectContact'))
        return
      }
      setRoom(held => held && { ...held, status: now })
      const { createUserId: memberId, createUsername: username } = room ?? {}
      if (!isApproved || now !== 'ACTIVE' || !memberId) return
      // Goes to the one who created the room, also when the approval was only confirmed by reading
      // the room. It isn't awaited, so the run ends without it.
      ask(messageApi.sendMessageNotification, { refId: contactId, type: 'MESSAGE_APPROVE', memberId, username })
    })

  /** Gives the message's id, without which it wasn't sent. After a lost answer the conversation tells. */
  async function send({ tell, holds }: Chain, outgoing: Outgoing) {
    // Taken before the request goes out. The room's last message counts as well, because the feed
    // may not have loaded yet: with 40 and 41 held and 43 as the last one, only an id from 44 on
    // can be the new message. The 0 keeps the maximum finite in an empty room.
    const known = [room?.lastMessage?.id ?? 0, ...feed.store.getState().messages.map(({ id }) => id)]
    const newest = Math.max(...known)
    // A picture has no text, so it is looked for as a message with an empty one. `sentIds` keeps a
    // second "ok" from being taken for the first, whose sending is already settled.
    const isIt = ({ id, text, user }: ChatItem) =>
      id > newest &&
      user.id === clientId &&
      !sentIds.current.has(id) &&
      text === ('message' in outgoing ? outgoing.message : '')
    const sent = await tell(messageApi.sendMessage, { contactId, ...outgoing })
    const messageId = sent.kind === 'lost' ? await feed.findLost(isIt) : sent.kind === 'done' && sent.data?.messageId
    if (messageId) sentIds.current.add(messageId)
    else if (holds()) toast(t('error.sendMessage'))
    return messageId
  }

  async function onSendMessage(text: string) {
    const chain = beginChain()
    const messageId = await send(chain, { message: text })
    const { own, other } = room ? partiesOf(room, clientId) : {}
    if (messageId && other?.id) {
      // The reference joins room and message: message 345 in room 12 gives "12_345".
      const notice = { refId: `${contactId}_${messageId}`, memberId: other.id, username: own?.name, content: text }
      chain.ask(messageApi.sendMessageNotification, { type: 'MESSAGE_SEND', ...notice })
    }
    feed.loadNewest()
    return !!messageId
  }

  async function onPressAttachment() {
    const chain = beginChain()
    Keyboard.dismiss()
    const [photo] = await pickPhotos()
    if (!photo) return
    Keyboard.dismiss()
    // A count and not a flag: a second photo may be picked while the first is on its way, and
    // `isSendingPhoto` must hold until both are through.
    setPhotosOnTheirWay(count => count + 1)
    // A file that cannot be read becomes an empty text, so the failure ends in the toast and the
    // count still goes down.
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
    isApproving,
    onApprove: () => answer(true),
    onReject: () => answer(false),
    history: { messages, hasLoaded, isLoadingOlder, onLoadOlder: feed.loadOlder },
    isSendingPhoto: photosOnTheirWay > 0,
    onSendMessage,
    onPressAttachment,
  }
}
