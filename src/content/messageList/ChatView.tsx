/*
 * Shows an open conversation: the messages, or a spinner until the first of them are loaded, above
 * the input. The messages come newest first and go into an inverted list, so index 0 and offset 0
 * are the newest end at the bottom, and the list's end is where older pages join. ChatView owns
 * the ref to that list, because the input's handlers scroll it. Beside the list, useTold reads the
 * same messages to announce new ones.
 */
import { memo, type RefObject, useCallback, useEffect, useRef } from 'react'
import { FlatList, type ListRenderItem, StyleSheet, View } from 'react-native'
import { flex, margin } from '@/core/palette'
import { labelled, translator } from '@/i18n'
import { Spinner, useTell } from '@/ui'
import { Bubble } from './Bubble'
import { Composer } from './Composer'
import type { ChatItem } from './chatItems'

type History = {
  /** Newest first. */
  messages: ChatItem[]
  hasLoaded: boolean
  isLoadingOlder: boolean
  onLoadOlder: () => unknown
}

type Names = { own: string; other: string }

type Props = {
  ownId: number
  names: Names
  history: History
  isSendingPhoto: boolean
  /** Resolves with whether the text was sent. */
  onSendMessage: (text: string) => Promise<boolean>
  onPressAttachment: () => unknown
}

export function ChatView({ ownId, names, history, isSendingPhoto, onSendMessage, onPressAttachment }: Props) {
  const list = useRef<FlatList<ChatItem>>(null)
  // Called before the choice between list and spinner, so it sees the loading end and can tell the
  // first messages from later ones.
  useTold(ownId, names.other, history)
  // Does nothing while the spinner stands in place of the list, as the ref is then empty.
  const showNewest = () => list.current?.scrollToOffset({ offset: 0, animated: false })
  // The history is spread so that the memo of Bubbles compares its fields; a new history object
  // with the same fields renders no list.
  return (
    <>
      {history.hasLoaded ? (
        <Bubbles list={list} ownId={ownId} own={names.own} other={names.other} {...history} />
      ) : (
        <View style={styles.waiting}>
          <Spinner />
        </View>
      )}
      <Composer
        isSendingPhoto={isSendingPhoto}
        onSend={text => {
          showNewest()
          return onSendMessage(text)
        }}
        onPressAttachment={() => {
          showNewest()
          return onPressAttachment()
        }}
      />
    </>
  )
}

const keyOf = ({ id }: ChatItem) => String(id)
/** A reader who has scrolled back stays where he is when a message comes; one at the newest end follows it. */
const keepPlace = { minIndexForVisible: 0, autoscrollToTopThreshold: 80 }

/** Tells screen readers of each message that comes from the other while the conversation is open. */
function useTold(ownId: number, other: string, { messages, hasLoaded }: History) {
  // The highest id seen so far; undefined until the first load, whose messages are not announced.
  const newest = useRef<number>(undefined)
  const tell = useTell()
  useEffect(() => {
    if (!hasLoaded) return
    const told = newest.current
    // An empty conversation is noted as 0, so its very first message is still told. Older pages
    // have lower ids and pass silently.
    newest.current = Math.max(told ?? 0, ...messages.map(({ id }) => id))
    if (told === undefined) return
    // With 5 told and 8, 7, 6, 5 in the list, 7 being the reader's own, this leaves 8 and 6. They
    // are reversed to be told in the order they were sent; filter has made a new array, so the
    // list itself is not turned round.
    const news = messages.filter(({ id, user }) => id > told && user.id !== ownId)
    for (const { text } of news.reverse()) tell(labelled(other, text || translator.t('message.attachment')))
  }, [hasLoaded, messages, ownId, other, tell])
}

type BubblesProps = History & Names & { ownId: number; list: RefObject<FlatList<ChatItem> | null> }

/** Upside down, so that older pages join the list's end and move nothing. Only rows near the window are mounted. */
const Bubbles = memo(function Bubbles({
  list,
  ownId,
  own,
  other,
  messages,
  isLoadingOlder,
  onLoadOlder,
}: BubblesProps) {
  // Depends on the messages because each row looks at its neighbour: index + 1 is the message
  // before it in time. When an older page arrives, the row that was the oldest gets a neighbour
  // and may lose its date line.
  const renderItem = useCallback<ListRenderItem<ChatItem>>(
    ({ item, index }) => (
      <Bubble
        item={item}
        isOwn={item.user.id === ownId}
        name={item.user.id === ownId ? own : other}
        previousAt={messages[index + 1]?.createdAt}
      />
    ),
    [messages, ownId, own, other],
  )
  return (
    <FlatList
      ref={list}
      testID="conversation"
      tabIndex={0}
      inverted
      data={messages}
      keyExtractor={keyOf}
      renderItem={renderItem}
      initialNumToRender={15}
      windowSize={7}
      onEndReached={onLoadOlder}
      onEndReachedThreshold={0.2}
      maintainVisibleContentPosition={keepPlace}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.bubbles}
      ListFooterComponent={<View style={styles.oldestEnd}>{isLoadingOlder && <Spinner />}</View>}
    />
  )
})

/**
 * The oldest end keeps its height with or without the spinner, so that loading shifts nothing.
 */
const styles = StyleSheet.create({
  waiting: { ...flex.center, flex: 1 },
  bubbles: { paddingHorizontal: 12, paddingTop: margin.xs },
  oldestEnd: { ...flex.center, height: 36 },
})
