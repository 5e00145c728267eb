/*
 * Shows the screen of one chat room and chooses by its status what stands under the title. An
 * invitation that is still open, or one that was rejected, gives a bar with a text; any other
 * status gives the chat. All state and requests come from useConversation, and what this screen
 * doesn't use itself is handed on to ChatView as it is.
 */
import { StyleSheet, View } from 'react-native'
import { colors, margin } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, CustomText, Page, useAppTheme } from '@/ui'
import { invitationText, partiesOf } from '../chatRooms'
import { ChatView } from './ChatView'
import { useConversation } from './useConversation'

/** An opened push may change `id`; nothing of one room is then left for the next. */
export const MessageList = ({ route }: ScreenProps<'MESSAGE_DETAIL'>) => (
  <Conversation key={route.params.id} id={route.params.id} />
)

function Conversation({ id }: { id: number }) {
  const { appTheme } = useAppTheme()
  const { clientId, room, status, isAnswering, isApproving, onApprove, onReject, ...chat } = useConversation(id)
  const isWaiting = status === 'NEW'
  // Until the room is known both parties are undefined: the title stays empty, and the chat gets
  // empty names.
  const { own, other } = room ? partiesOf(room, clientId) : {}
  // Only the invited user gets the two buttons; the creator reads the text and waits. While an
  // answer is on its way both are disabled, and isApproving decides which of them shows the
  // spinner.
  return (
    <Page title={other?.name} rightBtnImage={null} withDividingLine>
      {isWaiting || status === 'REJECTED' ? (
        <View style={[styles.bar, appTheme.cardBgColor2]}>
          <CustomText tone="core" size="sm" style={styles.text}>
            {isWaiting ? room && invitationText(room, clientId) : translator.t('message.contactRejectedMessage')}
          </CustomText>
          {isWaiting && room?.invitedUserId === clientId && (
            <View style={styles.answers}>
              <Button
                title={translator.t('common.reject')}
                disabled={isAnswering}
                isLoading={isAnswering && !isApproving}
                onPress={onReject}
                style={[styles.answer, styles.reject]}
                textStyle={[styles.answerText, appTheme.coreTextColor]}
              />
              <Button
                title={translator.t('common.approve')}
                disabled={isAnswering}
                isLoading={isAnswering && isApproving}
                onPress={onApprove}
                style={styles.answer}
                textStyle={styles.answerText}
              />
            </View>
          )}
        </View>
      ) : (
        <ChatView ownId={clientId} names={{ own: own?.name ?? '', other: other?.name ?? '' }} {...chat} />
      )}
    </Page>
  )
}

/**
 * The bar's automatic top margin takes up the free height, which puts it at the bottom, where an
 * open chat has its input.
 */
const styles = StyleSheet.create({
  bar: { marginTop: 'auto', gap: margin.sm, paddingHorizontal: margin.sm, paddingVertical: 20 },
  text: { textAlign: 'center' },
  answers: { flexDirection: 'row', gap: 12 },
  answer: { flex: 1 },
  answerText: { fontSize: 16 },
  reject: { backgroundColor: colors.transparent, borderWidth: 1, borderColor: colors.lightText },
})
