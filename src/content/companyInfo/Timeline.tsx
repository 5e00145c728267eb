/*
 * Draws the history as entries on alternating sides of a dashed line. The list of accents sets how
 * many entries there are, and an entry's place in it gives its colour, its side and the numbers of
 * its two texts. The body is then cut into items, each shown as a highlight, a bullet or plain
 * text.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Line } from 'react-native-svg'
import { type KeyIn, textsOf } from '@/i18n'
import { Logo } from '@/images'
import { AnniversaryEmblem } from '@/images/company/emblems'
import { CustomText, useAppTheme } from '@/ui'
import { BULLET, Bullet, itemsOf } from './blocks'

const t = textsOf('companyInfo.aboutKorvel')
/** The texts alternate: a year, and what happened in it. */
const textNumber = (n: number) => t(`block4Content${n}` as KeyIn<'companyInfo.aboutKorvel'>)

/**
 * Named because they recur; the two colours that are used once stand in the list itself.
 */
const [red, blue, grey, rose, silver] = ['#E30E18', '#4063AA', '#8E9092', '#EB5F5F', '#C4C4C4']
/** One for each entry. */
const accents = [
  ...[red, blue, grey, rose, silver],
  ...[red, blue, grey, rose, '#979797'],
  ...[red, blue, grey, '#F5A4AB', silver],
  ...[red, blue, red, grey, red, blue],
]
/**
 * The place of the entry that gets the pictures, counted from 0. Entries put in before it shift
 * it, so this number has to move with them.
 */
const ANNIVERSARY = 19
/**
 * An item with this mark is shown on a ground in the accent colour, and the mark itself is taken
 * out.
 */
const HIGHLIGHT = '#block'

/** The group's years along a line, on its right and left in turn. */
export const Timeline = () => (
  <View>
    {accents.map((accent, i) => (
      <Entry key={i} place={i} accent={accent} />
    ))}
  </View>
)

/**
 * Place 0 reads texts 0 and 1, place 19 reads 38 and 39, and the last, 20, reads 40 and 41. A new
 * entry therefore needs an accent and two texts at the same position.
 */
function Entry({ place, accent }: { place: number; accent: string }) {
  const { isDark, appTheme } = useAppTheme()
  const body = textNumber(2 * place + 1)
  const isLeft = place % 2 === 1
  const isList = body.includes(BULLET)
  // Texts on the left lean towards the line. A list doesn't, because its bullets would no longer
  // stand below each other.
  const textAlign = isLeft && !isList ? 'right' : 'left'
  // The highlight is tested first, so a marked item within a list loses its bullet. Only the first
  // mark in an item is removed.
  const item = (text: string, i: number) =>
    text.includes(HIGHLIGHT) ? (
      <View
        key={i}
        style={[styles.highlight, { backgroundColor: accent, alignSelf: isLeft ? 'flex-end' : 'flex-start' }]}
      >
        <CustomText tone="white" size="xs" style={{ textAlign: isLeft ? 'right' : 'left' }}>
          {text.replace(HIGHLIGHT, '')}
        </CustomText>
      </View>
    ) : isList ? (
      <Bullet key={i} text={text} color={accent} />
    ) : (
      <CustomText key={i} tone="core" size="xs" style={{ textAlign }}>
        {text}
      </CustomText>
    )
  // Text and centre take 45 % and 10 %, and the remaining 45 % stays empty; reversing the row
  // moves that space to the left. Each entry draws its own piece of the line over its full height,
  // so the pieces meet.
  return (
    <View style={{ flexDirection: isLeft ? 'row' : 'row-reverse' }}>
      <View style={styles.side}>
        <CustomText bold size="xl" style={[styles.year, { color: accent, textAlign }]}>
          {textNumber(2 * place)}
        </CustomText>
        {itemsOf(body).map(item)}
        {place === ANNIVERSARY && (
          <View style={styles.pictures}>
            <AnniversaryEmblem />
            <Logo isDark={isDark} />
          </View>
        )}
      </View>
      <View style={styles.centre}>
        <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
          <Line x1="50%" x2="50%" y1="0" y2="100%" stroke={appTheme.separator.backgroundColor} strokeDasharray="3 4" />
        </Svg>
        <View style={[styles.dot, { backgroundColor: accent }]} />
      </View>
    </View>
  )
}

/**
 * The space between entries is padding inside the text column, not a gap between the rows. It
 * counts towards the row's height, so the line runs through it without a break.
 */
const styles = StyleSheet.create({
  side: { width: '45%', gap: 4, paddingBottom: 16 },
  year: { marginTop: -7 }, // level with the dot
  centre: { width: '10%', alignItems: 'center' },
  dot: { width: 14, height: 14, borderRadius: 7 },
  highlight: { maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 6 },
  pictures: { alignItems: 'center', gap: 12, paddingTop: 8 },
})
