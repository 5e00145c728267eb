/*
 * Advertises the provider programme on a scrolling page: a coloured top with a first button, a
 * card of features, and a band with the numbered steps and a second button. The texts are looked
 * up by number, and the feature pictures are matched to them by the same number. Both buttons lead
 * to the application form and differ only in their looks and their tracking key. The page loads
 * nothing and keeps no changing state.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { FeaturePicture, ProgrammeGround } from '@/images/providerPictures'
import { Button, Card, CustomText, Page, useAppTheme, useHasLargeFonts } from '@/ui'

const t = textsOf('copyTrading.becomeProvider')
/**
 * The numbers are those in the text keys, so picture 2, "pricing", stands over
 * becomeProviderInfoTitle2. Moving a feature means changing its texts and its entry here together.
 */
const pictures = { 1: 'profile', 2: 'pricing', 3: 'tracking', 4: 'promotion', 5: 'statistics' } as const

/**
 * The constant tuples make n one of the listed numbers instead of any number, which lets the
 * compiler check the picture lookup and the text keys built from it. A sixth feature needs a 6 in
 * the tuple, an entry in pictures and both texts.
 */
const listsOf = (isDark: boolean) => ({
  features: ([1, 2, 3, 4, 5] as const).map(n => ({
    picture: <FeaturePicture name={pictures[n]} isDark={isDark} />,
    title: t(`becomeProviderInfoTitle${n}`),
    description: t(`becomeProviderInfoDesc${n}`),
  })),
  steps: ([1, 2, 3] as const).map(n => ({ number: n, title: t(`stepTitle${n}`), description: t(`stepDesc${n}`) })),
})

/** Presents the signal-provider programme. */
export function BecomeProviderInfo({ route }: ScreenProps<'BECOME_PROVIDER'>) {
  const { isDark } = useAppTheme()
  // With large fonts a feature takes the full width, since half a line would break its texts into
  // very short pieces.
  const isLarge = useHasLargeFonts()
  const { replace } = useAppNavigation()
  // The initialiser builds the lists once per visit, with the theme of the first render, and later
  // renders reuse the same elements.
  const [{ features, steps }] = useState(() => listsOf(isDark))
  // Gives the props that both buttons share, to be spread into each. The btnKey tells in tracking
  // which of the two was pressed.
  const apply = (btnKey: string) => ({
    id: { screenName: route.name, componentName: 'BecomeProviderInfo', btnKey },
    // Replacing takes this page off the stack, so going back from the form leads to the screen
    // before it and not to the advertisement again.
    onPress: () => replace(SCREENS.BECOME_PROVIDER_SETTING),
  })
  // The features use their titles as React keys, so no two titles may be the same in any language.
  // Where a button is given several styles the later one wins, which is how the second button
  // turns white with red text.
  return (
    <Page isScrolling isContent withDividingLine title={t('title')}>
      <View style={styles.top}>
        <ProgrammeGround />
        <CustomText bold accessibilityRole="header" tone="white" size="xxl" style={styles.centred}>
          {t('header')}
        </CustomText>
        <CustomText bold tone="white" size="sm" style={styles.centred}>
          {t('headerHint')}
        </CustomText>
        <Button
          {...apply('apply_now_top')}
          title={t('applyNow')}
          isBold={false}
          style={styles.apply}
          textStyle={styles.applyText}
        />
      </View>
      <Card style={styles.card}>
        <CustomText tone="core" size="sm">
          {t('becomeProviderTitle')}
        </CustomText>
        <View style={styles.grid}>
          {features.map(({ picture, title, description }) => (
            <View key={title} style={[styles.feature, isLarge && styles.whole]}>
              {picture}
              <CustomText bold tone="core" size="sm" style={styles.centred}>
                {title}
              </CustomText>
              <CustomText tone="light" size="xs" style={styles.centred}>
                {description}
              </CustomText>
            </View>
          ))}
        </View>
      </Card>
      <View style={styles.band}>
        <CustomText bold accessibilityRole="header" tone="white" size="xl">
          {t('becomeProviderStepTitle')}
        </CustomText>
        {steps.map(({ number, title, description }) => (
          <View key={number} style={styles.step}>
            <View style={styles.disc}>
              <CustomText bold isMontserrat tone="brand" size="xs">
                {number}
              </CustomText>
            </View>
            <View style={styles.stepTexts}>
              <CustomText bold tone="white" size="md">
                {title}
              </CustomText>
              <CustomText tone="white" size="sm">
                {description}
              </CustomText>
            </View>
          </View>
        ))}
        <Button
          {...apply('apply_now_bottom')}
          title={t('applyNow2')}
          style={[styles.apply, styles.white]}
          textStyle={[styles.applyText, styles.red]}
        />
      </View>
    </Page>
  )
}

/**
 * The card's top margin of -40 pulls it up over the coloured top, whose bottom padding of 76 keeps
 * the first button clear of it. Features of 50% stand two to a line, so five make lines of two,
 * two and one. The band grows to fill what is left of a tall screen. The disc's radius of 11 is
 * half its side of 22, which makes it a circle.
 */
const styles = StyleSheet.create({
  top: { alignItems: 'center', gap: 14, paddingHorizontal: 24, paddingTop: 36, paddingBottom: 76 },
  centred: { textAlign: 'center' },
  apply: { width: 'auto', maxWidth: '100%', marginTop: 6, paddingHorizontal: 22 },
  applyText: { fontSize: 15 },
  white: { alignSelf: 'flex-start', backgroundColor: colors.white },
  red: { color: colors.primaryColor },
  card: { marginHorizontal: 16, marginTop: -40, marginBottom: 20, paddingVertical: 20 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20, marginTop: 6 },
  feature: { width: '50%', alignItems: 'center', gap: 4, paddingHorizontal: 6 },
  whole: { width: '100%' },
  band: { flexGrow: 1, gap: 18, paddingHorizontal: 20, paddingVertical: 28, backgroundColor: colors.primaryColor },
  step: { flexDirection: 'row', gap: 12 },
  disc: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: colors.white,
  },
  stepTexts: { flex: 1, gap: 2 },
})
