/*
 * Lays out the tab about trading conditions, safeguards, trading hours, platforms and products.
 * Short lists hold a sign or a heading with its dictionary keys, and each list is mapped to pairs,
 * tiles or cards. The section on trading hours is built by hand instead of from Block, since its
 * ground is a picture whose height follows the measured width.
 */
import { StyleSheet, View } from 'react-native'
import { borderRadius } from '@/core/palette'
import { textsOf } from '@/i18n'
import { AdvantageCover, TradingHoursGround } from '@/images/company/covers'
import { PlatformSign, RoundSign, ShieldSign } from '@/images/company/emblems'
import { CustomText, useAppTheme, useWidth } from '@/ui'
import { Block, BlockTitle, Cover, Tile, Tiles } from './blocks'

const t = textsOf('companyInfo.korvelAdvantage')

/**
 * A heading and the text under it. The heading's key is the React key too, so it has to be unique.
 */
const conditions = [
  ['block1Content1', 'block1Content2'],
  ['block1Content3', 'block1Content4'],
] as const
/**
 * The sign, then the key of the label, then the key of the text. Of the tiles in this tab these
 * alone have a label, and Tile gives a text below a label a lighter tone.
 */
const safeguards = [
  ['court', 'block2Content1', 'block2Content2'],
  ['lock', 'block2Content3', 'block2Content4'],
  ['fingerprint', 'block2Content5', 'block2Content6'],
  ['report', 'block2Content7', 'block2Content8'],
] as const
/**
 * The block's first two texts introduce the platforms, and its fifth is the heading of the
 * products, so the numbering of the two lists here leaves that one out.
 */
const platforms = [
  ['ios', 'block3Content3'],
  ['android', 'block3Content4'],
] as const
const products = [
  ['currencies', 'block3Content6'],
  ['bullion', 'block3Content7'],
  ['oil', 'block3Content8'],
  ['indices', 'block3Content9'],
] as const

export function KorvelAdvantageTab() {
  const { isDark, appTheme } = useAppTheme()
  // The width comes from the layout of the view itself, not from the window, so it stays right
  // when the page is narrower than the screen.
  const { width, onLayout } = useWidth()
  // The trading hours keep the proportions 375 to 271: a width of 375 gives a least height of 271,
  // one of 750 gives 542. It is a minimum, so a longer translation makes the section grow instead
  // of being cut off. The picture comes before the texts, which are therefore painted over it. The
  // last block has hasCards set, which in the dark theme gives it a ground darker than the usual
  // shade, so the cards stand out.
  return (
    <>
      <Cover title={t('coverTitle')} text={t('coverContent')}>
        <AdvantageCover />
      </Cover>
      <Block look="dark" title={t('block1Title')}>
        {conditions.map(([heading, text]) => (
          <View key={heading} style={styles.pair}>
            <CustomText bold tone="white" size="md">
              {t(heading)}
            </CustomText>
            <CustomText tone="light" size="xs">
              {t(text)}
            </CustomText>
          </View>
        ))}
      </Block>
      <Block look="plain" title={t('block2Title')}>
        <Tiles>
          {safeguards.map(([sign, label, text]) => (
            <Tile key={sign} picture={<ShieldSign sign={sign} isDark={isDark} />} label={t(label)} text={t(text)} />
          ))}
        </Tiles>
      </Block>
      <View onLayout={onLayout} style={{ minHeight: (width * 271) / 375 }}>
        <TradingHoursGround />
        <View style={styles.hours}>
          <BlockTitle title={t('fxHeader')} isOnDark />
          <CustomText bold tone="white" size="md">
            {t('fxTitle')}
          </CustomText>
          <CustomText tone="light" size="xs" style={styles.besideGlobe}>
            {t('fxContent')}
          </CustomText>
        </View>
      </View>
      <Block look="shaded" hasCards title={t('block3Title')}>
        <View style={styles.pair}>
          <CustomText bold tone="brand" size="md">
            {t('block3Content1')}
          </CustomText>
          <CustomText tone="light" size="sm">
            {t('block3Content2')}
          </CustomText>
        </View>
        <View style={styles.cards}>
          {platforms.map(([platform, name]) => (
            <View key={platform} style={[styles.card, appTheme.cardBgColor]}>
              <PlatformSign platform={platform} isDark={isDark} />
              <CustomText tone="core" size="sm">
                {t(name)}
              </CustomText>
            </View>
          ))}
        </View>
        <CustomText bold tone="brand" size="md">
          {t('block3Content5')}
        </CustomText>
        <Tiles>
          {products.map(([sign, name]) => (
            <Tile key={sign} picture={<RoundSign sign={sign} size={70} isDark={isDark} />} text={t(name)} />
          ))}
        </Tiles>
      </Block>
    </>
  )
}

/**
 * The text on the trading hours is held to 56 % of the width, which leaves the rest of the picture
 * uncovered. The platform cards share their row evenly through flex: 1, whatever the length of
 * their names.
 */
const styles = StyleSheet.create({
  pair: { gap: 4 },
  hours: { gap: 10, paddingHorizontal: 16, paddingVertical: 28 },
  besideGlobe: { width: '56%' },
  cards: { flexDirection: 'row', gap: 12 },
  card: { flex: 1, alignItems: 'center', gap: 4, padding: 14, borderRadius },
})
