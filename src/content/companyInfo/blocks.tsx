// What the four tabs are built of.
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { BlockMark } from '@/images/company/emblems'
import { CustomText, useAppTheme } from '@/ui'

/**
 * Stands before each item of a list in the dictionary. "#bullA#bullB" splits into an empty piece,
 * A and B, and the filter drops the empty one. A text without the mark comes back as a single
 * item, so callers can map either kind.
 */
export const BULLET = '#bull'
/** The items of a text that holds a list. */
export const itemsOf = (text: string) => text.split(BULLET).filter(Boolean)

/**
 * The picture comes first among the children, so the texts are painted over it where they overlap.
 */
export const Cover = ({ title, text, children }: { title: string; text: string; children: ReactNode }) => (
  <View style={styles.cover}>
    {children}
    <CustomText bold tone="white" size="xxl" style={styles.centred}>
      {title}
    </CustomText>
    <CustomText tone="white" size="xs" style={styles.centred}>
      {text}
    </CustomText>
  </View>
)

type TitleProps = { title: string; isOnDark?: boolean; isCentred?: boolean }

/**
 * The header role lets a screen reader move from block to block. The title may shrink, so a long
 * one wraps beside the mark and doesn't run out of the row.
 */
export const BlockTitle = ({ title, isOnDark, isCentred }: TitleProps) => (
  <View style={[styles.header, isCentred && styles.middle]}>
    <BlockMark />
    <CustomText bold accessibilityRole="header" tone={isOnDark ? 'white' : 'core'} size="lg" style={styles.shrinks}>
      {title}
    </CustomText>
  </View>
)

/**
 * isOnDark is left out because Block works it out from its look; a caller can't ask for a white
 * title on a light ground.
 */
type BlockProps = Omit<TitleProps, 'isOnDark'> & {
  look: 'dark' | 'plain' | 'shaded'
  hasCards?: boolean
  children: ReactNode
}

/**
 * Whatever is not named here goes on to BlockTitle, so a new title option needs no change in this
 * function.
 */
export function Block({ look, hasCards, children, ...title }: BlockProps) {
  const { isDark } = useAppTheme()
  const shade = !isDark ? '#F6F6F6' : hasCards ? '#242424' : '#2C2C2C' // the last is the colour of dark cards
  // A plain block has no colour and shows the page behind it. The dark one is the same in both
  // themes, so its contents need light tones throughout.
  const backgroundColor = { dark: '#2F2F2F', plain: undefined, shaded: shade }[look]
  return (
    <View style={[styles.block, { backgroundColor }]}>
      <BlockTitle {...title} isOnDark={look === 'dark'} />
      {children}
    </View>
  )
}

/** Tiles, two in a row. */
export const Tiles = ({ children }: { children: ReactNode }) => <View style={styles.tiles}>{children}</View>

/**
 * With a label the text steps back to the light tone; alone it has the core one. The double
 * negation matters: an empty label would otherwise be put into the View as a bare string, which
 * React Native doesn't allow outside a Text.
 */
export const Tile = ({ picture, label, text }: { picture: ReactNode; label?: string; text: string }) => (
  <View style={styles.tile}>
    {picture}
    {!!label && (
      <CustomText bold tone="brand" size="sm" style={styles.centred}>
        {label}
      </CustomText>
    )}
    <CustomText tone={label ? 'light' : 'core'} size="xs" style={styles.centred}>
      {text}
    </CustomText>
  </View>
)

/**
 * The dot is a text of its own, so the further lines of a long item line up with its first word
 * and not with the dot.
 */
export const Bullet = ({ text, color }: { text: string; color: string }) => (
  <View style={styles.bullet}>
    <CustomText size="xs" style={{ color }}>
      •
    </CustomText>
    <CustomText tone="core" size="xs" style={styles.shrinks}>
      {text}
    </CustomText>
  </View>
)

/**
 * Two tiles of 50 % fill a row exactly. Space between them has to be padding inside the tile, as a
 * column gap would push the second one onto the next row.
 */
const styles = StyleSheet.create({
  cover: { minHeight: 200, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 16 },
  centred: { maxWidth: '100%', textAlign: 'center' },
  shrinks: { flexShrink: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  middle: { justifyContent: 'center' },
  block: { gap: 16, paddingHorizontal: 16, paddingVertical: 28 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 22 },
  tile: { width: '50%', alignItems: 'center', gap: 8, paddingHorizontal: 6 },
  bullet: { flexDirection: 'row', gap: 6 },
})
