/*
 * Two small texts for one moment: the day with its clock time, or the age. The wording comes from
 * `article.ts`.
 */
import dayjs from 'dayjs'
import type { StyleProp, TextStyle } from 'react-native'
import { CustomText } from '@/ui'
import { ageLabel, dayLabel } from './article'

/** `dateTime` is in milliseconds. */
type Props = { dateTime: number; textStyle?: StyleProp<TextStyle> }

/** "Yesterday 14:05", in the phone's time zone. */
export const TimeConverter = ({ dateTime, textStyle }: Props) => (
  <CustomText tone="light" size="xs" style={textStyle}>
    {`${dayLabel(dateTime)} ${dayjs(dateTime).format('HH:mm')}`}
  </CustomText>
)

/**
 * The age is worked out during render and no timer renews it, so it stands until the next render.
 */
export const ShowTimeFromNow = ({ dateTime, textStyle }: Props) => (
  <CustomText tone="light" size="xs" style={textStyle}>
    {ageLabel(dateTime)}
  </CustomText>
)
