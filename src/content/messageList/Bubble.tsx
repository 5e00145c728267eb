/*
 * Draws one message of a conversation: a date line where a new day begins, then a bubble with
 * either a text or a picture, and the clock time. A picture passes through two components. Photo
 * holds nothing but a count of attempts, and OnePhoto does the loading with the access token. A
 * retry raises the count, which is OnePhoto's key, so React mounts a new one and the failure and
 * width of the last attempt are gone.
 */
import { Image } from 'expo-image'
import { memo, useCallback, useEffect, useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { bearer } from '@/core/http/httpRequest'
import { colors, flex, margin } from '@/core/palette'
import { useAuth } from '@/core/state'
import { getFormattedDate } from '@/core/util/locale'
import { onReturn } from '@/core/util/onReturn'
import { labelled, translator } from '@/i18n'
import { Icon } from '@/images'
import { usePrivatePicture } from '@/platform/privatePicture'
import { Button, CustomText, useAppTheme } from '@/ui'
import { clockTime } from '../chatRooms'
import type { ChatItem } from './chatItems'

type Props = {
  item: ChatItem
  isOwn: boolean
  /** Who wrote it; the eye sees that by side and colour. */
  name: string
  /** When the message before it was sent; the first of a day stands under its date. */
  previousAt?: number
}

/**
 * The props are compared shallowly, so a row is skipped only while its item stays the same object.
 * That is why the time of the earlier message comes as a plain number and not as a second item.
 */
export const Bubble = memo(function Bubble({ item: { text, image, createdAt }, isOwn, name, previousAt }: Props) {
  const { appTheme } = useAppTheme()
  // A message without a time gets an empty day, and with it no date line.
  const day = createdAt ? getFormattedDate(createdAt) : ''
  const ground = isOwn ? styles.own : [styles.other, appTheme.cardBgColor2]
  // A phone reads the label in place of the texts, a browser before them.
  const label =
    Platform.OS === 'web'
      ? name
      : `${labelled(name, text || translator.t('message.attachment'))}, ${clockTime(createdAt)}`
  return (
    <View style={styles.row}>
      {!!day && (!previousAt || getFormattedDate(previousAt) !== day) && (
        <CustomText tone="light" size="xs" style={styles.day}>
          {day}
        </CustomText>
      )}
      <View
        accessible
        role="group"
        aria-label={label}
        testID={isOwn ? 'own-message' : 'other-message'}
        style={[styles.bubble, ground]}
      >
        {image ? (
          <Photo uri={image} />
        ) : (
          <CustomText selectable tone={isOwn ? 'white' : 'core'} size="md" style={styles.text}>
            {text}
          </CustomText>
        )}
        <CustomText tone={isOwn ? 'white' : 'light'} size="tiny" style={styles.time}>
          {clockTime(createdAt)}
        </CustomText>
      </View>
    </View>
  )
})

/** The height is fixed, so that a picture that arrives late moves no other message. */
const photo = { height: 180, narrowest: 90, widest: 230 }

/** One that couldn't be loaded is tried again at a press, and when the app or the network is back. */
function Photo({ uri }: { uri: string }) {
  const [attempt, setAttempt] = useState(0)
  // Must stay the same function between renders: OnePhoto's effect depends on it and would
  // otherwise subscribe anew each time.
  const retry = useCallback(() => setAttempt(count => count + 1), [])
  return <OnePhoto key={attempt} uri={uri} onRetry={retry} />
}

function OnePhoto({ uri, onRetry }: { uri: string; onRetry: () => void }) {
  // A square until the picture tells its size, then the width that fits the fixed height, held
  // between 90 and 230. A picture of 400 by 300 gives 240 and is shown at 230; one of 100 by 300
  // gives 60 and is shown at 90. A size of 0 by 0 gives NaN, which falls back to 180.
  const [width, setWidth] = useState(photo.height)
  const token = useAuth(s => s.accessToken)
  const { source, hasFailed } = usePrivatePicture(uri, bearer(token))
  // The token is kept in place of a flag, so that a failure counts only for the token it happened
  // with. A renewed token clears it without a press, and an error without a token is not counted.
  const [failedWith, setFailedWith] = useState<string>()
  const label = translator.t('message.attachment')
  const isMissing = hasFailed || (!!token && failedWith === token)
  // Listens only while the picture is missing; what onReturn gives back is the effect's cleanup.
  useEffect(() => (isMissing ? onReturn(onRetry) : undefined), [isMissing, onRetry])
  if (isMissing)
    return (
      <Button onPress={onRetry} style={[styles.photo, styles.missing, { width }]}>
        <Icon name="picture" size={40} color={colors.white} />
        <CustomText tone="white" size="xs">
          {translator.t('common.retry')}
        </CustomText>
      </Button>
    )
  return (
    <Image
      source={source}
      accessibilityLabel={label}
      contentFit="contain"
      cachePolicy="memory"
      onLoad={({ source }) => setWidth((photo.height * source.width) / source.height || photo.height)}
      onError={() => setFailedWith(token)}
      style={[styles.photo, { width: Math.min(Math.max(width, photo.narrowest), photo.widest) }]}
    />
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: 3 },
  day: { alignSelf: 'center', marginVertical: margin.xs },
  bubble: { maxWidth: '82%', padding: 3, borderRadius: 16 },
  own: { alignSelf: 'flex-end', borderBottomRightRadius: 4, backgroundColor: colors.primaryColor },
  other: { alignSelf: 'flex-start', borderBottomLeftRadius: 4 },
  text: { paddingHorizontal: 9, paddingTop: 5 },
  time: { alignSelf: 'flex-end', paddingHorizontal: 9, paddingVertical: 2 },
  photo: { height: photo.height, borderRadius: 13, backgroundColor: '#3F3F40' },
  missing: { ...flex.center, gap: margin.xs },
})
