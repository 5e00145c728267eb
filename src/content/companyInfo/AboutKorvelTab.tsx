/*
 * Lays out a tab of the company page from the shared blocks: a cover, the licences on a dark
 * ground, a picture band, the values, the reasons and the timeline. Fixed lists pair a picture or
 * a heading with dictionary keys, and the component turns each entry into a row or a tile. The
 * words are looked up while rendering, and the theme is passed on only to pictures and labels that
 * need it, as the blocks read it themselves.
 */
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { textsOf } from '@/i18n'
import { Logo } from '@/images'
import { AboutCover, HarbourBand } from '@/images/company/covers'
import { Flag, RoundSign } from '@/images/company/emblems'
import { CustomText, useAppTheme } from '@/ui'
import { Block, Cover, Tile, Tiles } from './blocks'
import { Timeline } from './Timeline'

const t = textsOf('companyInfo.aboutKorvel')

/**
 * Each flag with the key of the text beside it. These are keys and not texts, because a text
 * fetched when the module loads would keep the language of that moment. The const assertion keeps
 * them literal types, so t can take them without the cast that Timeline needs for the keys it
 * builds.
 */
const licences = [
  ['valmere', 'block1Content2'],
  ['averley', 'block1Content3'],
  ['sorrenda', 'block1Content4'],
  ['tarsina', 'block1Content5'],
] as const
/**
 * The key of a value's name, then the key of its meaning. The first is also the React key of the
 * row, so it must not occur twice.
 */
const values = [
  ['block2Content6', 'block2Content7'],
  ['block2Content8', 'block2Content9'],
  ['block2Content10', 'block2Content11'],
] as const
/**
 * The sign's name is also the React key of its tile, so two reasons can't share a sign as long as
 * that holds.
 */
const reasons = [
  ['globe', 'block3Content2'],
  ['bolt', 'block3Content3'],
  ['tag', 'block3Content4'],
  ['service', 'block3Content5'],
] as const

export function AboutKorvelTab() {
  // Needed for the round signs alone. The licence block is dark in both themes, which is why its
  // logo and texts have fixed light looks and don't ask for the theme.
  const { isDark } = useAppTheme()
  return (
    <>
      <Cover title={t('coverTitle')} text={t('coverContent')}>
        <AboutCover />
      </Cover>
      <Block look="dark" title={t('block1Title')}>
        <View style={styles.logo}>
          <Logo isDark height={40} />
        </View>
        <CustomText tone="white" size="sm">
          {t('block1Content')}
        </CustomText>
        <CustomText bold tone="white" size="md">
          {t('block1Content1')}
        </CustomText>
        {licences.map(([place, text]) => (
          <View key={place} style={styles.licence}>
            <Flag place={place} />
            <CustomText tone="white" size="xs" style={styles.fills}>
              {t(text)}
            </CustomText>
          </View>
        ))}
      </Block>
      <View style={styles.band}>
        <HarbourBand />
      </View>
      <Block look="plain" title={t('block2Title')}>
        <Label text={t('block2Content1')} />
        <CustomText tone="core" size="sm">
          {t('block2Content2')}
        </CustomText>
        <Label text={t('block2Content3')} />
        <CustomText tone="core" size="sm">
          {t('block2Content4')}
        </CustomText>
        <Label text={t('block2Content5')} />
        {values.map(([name, meaning]) => (
          <View key={name}>
            <CustomText tone="core" size="sm">
              {t(name)}
            </CustomText>
            <CustomText tone="light" size="sm">
              {t(meaning)}
            </CustomText>
          </View>
        ))}
      </Block>
      <Block look="shaded" title={t('block3Title')}>
        <CustomText tone="light" size="sm">
          {t('block3Content1')}
        </CustomText>
        <Tiles>
          {reasons.map(([sign, text]) => (
            <Tile key={sign} picture={<RoundSign sign={sign} size={56} isDark={isDark} />} text={t(text)} />
          ))}
        </Tiles>
      </Block>
      <Block look="plain" title={t('block4Title')} isCentred>
        <Timeline />
      </Block>
    </>
  )
}

/**
 * A small pill above the text it names. Ground and text colour change over together with the
 * theme, so a change to one has to be matched by the other to stay readable.
 */
function Label({ text }: { text: string }) {
  const { isDark } = useAppTheme()
  return (
    <View style={[styles.label, { backgroundColor: isDark ? colors.lightText : colors.header }]}>
      <CustomText size="xs" style={{ color: isDark ? colors.black : colors.white }}>
        {text}
      </CustomText>
    </View>
  )
}

/**
 * The text beside a flag takes the width that is left and wraps there. The label's margin of -6
 * cuts the block's gap of 16 to 10, which ties it to the text below; flex-start keeps the pill as
 * wide as its words instead of the whole block.
 */
const styles = StyleSheet.create({
  logo: { alignItems: 'center', paddingVertical: 8 },
  licence: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fills: { flex: 1 },
  band: { height: 225 },
  label: { alignSelf: 'flex-start', marginBottom: -6, paddingHorizontal: 12, paddingVertical: 3, borderRadius: 12 },
})
