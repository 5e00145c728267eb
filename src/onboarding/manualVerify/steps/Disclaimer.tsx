/*
 * Shows sample photos of an identity document, one without a flaw and three with one, above a list
 * of reminders, and keeps the applicant here until a consent is ticked. The tick is local state:
 * it is lost when the step unmounts, and nothing is sent or stored from here. The link inside the
 * consent opens the privacy page in a web view, and the next button only hands control back
 * through `onPressNext`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { config } from '@/core/config'
import { borderRadius, colors, flex, margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { images, Picture } from '@/images'
import { type IdFlaw, IdSample } from '@/images/IdSample'
import { CustomText, useAppTheme, useTrackingIds } from '@/ui'
import { Consent } from '../../Consent'
import { NextButton, Step } from '../../stepParts'

const t = textsOf('register')
/**
 * Also the order on screen. Only `none` gets the compatible badge on green; any other entry gets
 * the incompatible one on red, so a new flaw needs no further case below.
 */
const flaws: IdFlaw[] = ['none', 'cut', 'blurred', 'glare']
/**
 * `as const` keeps the numbers literal, so that the template below yields exact text keys: 2 gives
 * `disclaimerReminder2`. The fifth reminder is drawn apart, since it has no bullet and another
 * tone.
 */
const reminders = [1, 2, 3, 4] as const

/** How to photograph the identity document, and the consent to its check. */
export function Disclaimer({ onPressNext }: { onPressNext: () => void }) {
  const { appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const idOf = useTrackingIds('Disclaimer')
  const [isAgreed, setAgreed] = useState(false)
  // One text serves as the link and as the title of the page that it opens.
  const policy = t('disclaimerAgreeLink')
  const openPolicy = () => navigate(SCREENS.WEBVIEW_PAGE, { url: config.ID_CHECK_PRIVACY_URL, title: policy })
  return (
    <Step title={t('manualUpload')} hint={t('disclaimerHint')}>
      <View aria-hidden style={styles.samples}>
        {flaws.map(flaw => (
          <View key={flaw} style={styles.sample}>
            <View style={styles.photo}>
              <IdSample flaw={flaw} />
            </View>
            <Picture
              source={flaw === 'none' ? images.image_compatible : images.image_incompatible}
              size={14}
              style={[styles.badge, { backgroundColor: flaw === 'none' ? colors.green : colors.red }]}
            />
          </View>
        ))}
      </View>
      <View style={[styles.box, appTheme.cardBgColor2]}>
        {reminders.map(n => (
          <View key={n} style={styles.reminder}>
            <View style={[styles.bullet, { backgroundColor: appTheme.coreTextColor.color }]} />
            <CustomText tone="core" size="sm" style={styles.text}>
              {t(`disclaimerReminder${n}`)}
            </CustomText>
          </View>
        ))}
        <CustomText tone="brand" size="xs">
          {t('disclaimerReminder5')}
        </CustomText>
      </View>
      <Consent
        id="disclaimerAgree"
        value={isAgreed}
        onValueChange={setAgreed}
        linkTone="brand"
        pieces={[
          t('disclaimerAgreePart1'),
          { text: policy, onPress: openPolicy },
          `\n${t('disclaimerAgreePart2').trimStart()}`,
        ]}
      />
      <NextButton id={idOf('next')} disabled={!isAgreed} onPress={onPressNext} />
    </Step>
  )
}

/**
 * The badge and the bullet are circles because the radius is half the side (10 of 20, 2 of 4), so
 * change both numbers together.
 */
const styles = StyleSheet.create({
  samples: { flexDirection: 'row', gap: margin.xs },
  sample: { flex: 1, alignItems: 'center', gap: 6 },
  photo: { width: '100%', aspectRatio: 4 / 3, borderRadius, overflow: 'hidden' },
  badge: { ...flex.center, width: 20, height: 20, borderRadius: 10 },
  box: { gap: margin.xs, padding: 14, borderRadius: 8 },
  reminder: { flexDirection: 'row', gap: margin.xs },
  bullet: { width: 4, height: 4, marginTop: 8, borderRadius: 2 },
  text: { flex: 1 },
})
