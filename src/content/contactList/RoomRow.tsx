/*
 * Draws one room of the contact list as two lines: the other party's name with the time of the
 * last message, then a summary with the unread dot. The client id tells partiesOf and
 * invitationText which side the reader is on. The row keeps no state and reports a press to its
 * parent.
 */
import { StyleSheet, View } from 'react-native'
import type { ChatRoom } from '@/core/api/useMessage'
import { flex, margin } from '@/core/palette'
import { translator } from '@/i18n'
import { Button, CustomText, useAppTheme } from '@/ui'
import { clockTime, invitationText, partiesOf } from '../chatRooms'
import { UnreadDot } from '../UnreadDot'

/**
 * A new room shows its invitation even if it has a last message. Otherwise a message with empty
 * content reads as an attachment, and a room without messages gives an empty text.
 */
function summaryOf(room: ChatRoom, clientId?: number) {
  if (room.status === 'NEW') return invitationText(room, clientId)
  return room.lastMessage ? room.lastMessage.content || translator.t('message.attachment') : ''
}

export function RoomRow({ room, clientId, onPress }: { room: ChatRoom; clientId?: number; onPress: () => void }) {
  const { appTheme } = useAppTheme()
  return (
    <Button onPress={onPress} style={[styles.row, appTheme.borderSeparator]}>
      <View style={styles.line}>
        <CustomText bold tone="core" size="md" numberOfLines={1} style={styles.text}>
          {partiesOf(room, clientId).other.name}
        </CustomText>
        <CustomText tone="light" size="xs">
          {clockTime(room.lastMessage?.sendDatetime)}
        </CustomText>
      </View>
      <View style={styles.line}>
        <CustomText tone="light" size="sm" numberOfLines={1} style={styles.text}>
          {summaryOf(room, clientId)}
        </CustomText>
        <UnreadDot isShown={(room.unreadMessageCount ?? 0) > 0} />
      </View>
    </Button>
  )
}

/**
 * The minimum height keeps a line from collapsing when its texts are empty.
 */
const styles = StyleSheet.create({
  row: { gap: 2, marginHorizontal: margin.sm, paddingVertical: 14, borderBottomWidth: 1 },
  line: { ...flex.row, gap: 12, minHeight: 20 },
  text: { flex: 1 },
})
