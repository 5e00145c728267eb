/*
 * Draws a banner for the notice that `useApplicationNotice` gives, and nothing when there is none.
 * During a review it is a plain panel; for the other notices in `cards` the same content becomes a
 * button that leads to the manual verification.
 */
import { StyleSheet, View } from 'react-native'
import { useApplicationNotice } from '@/core/account/review'
import { colors, flex } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { type TextKey, translator } from '@/i18n'
import { Button, CustomText, useTrackingIds } from '@/ui'
import { FormPicture, GradientGround } from '../pictures'

const { t } = translator

/**
 * The keys are the notices to look up. One without an entry finds undefined and shows no banner,
 * so a new notice needs an entry here to be seen.
 */
const cards: Record<string, { title: TextKey; text?: TextKey }> = {
  reviewing: { title: 'register.myProfileLiveAcReviewing', text: 'register.tradeAfterReview' },
  inviteExpired: { title: 'register.ibInviteCodeExpired' },
  incomplete: { title: 'common.reminder', text: 'register.noLiveAc2' },
}

/** Where the user's application for an account stands, while there is something to say. */
export function OpenAccountReviewing() {
  const notice = useApplicationNotice()
  const { navigate } = useAppNavigation()
  const idOf = useTrackingIds('OpenAccountReviewing')
  const card = notice && cards[notice]
  // Hooks must stay above this return, or their number would change between renders once a notice
  // comes or goes.
  if (!card) return null
  // Decides three things together: the pen instead of the clock, the label that invites to go on,
  // and whether the panel can be pressed.
  const mayGoOn = notice !== 'reviewing'
  // The ground comes first so that picture and texts are painted over it.
  const inside = (
    <>
      <GradientGround from="#FFF6E8" to="#FFDFD6" ink={colors.primaryColor} />
      <View>
        <FormPicture mark={mayGoOn ? 'pen' : 'clock'} size={52} />
      </View>
      <View style={styles.beside}>
        <View style={styles.texts}>
          <CustomText bold size="sm" style={styles.title}>
            {t(card.title)}
          </CustomText>
          {card.text && (
            <CustomText size="xs" style={styles.text}>
              {t(card.text)}
            </CustomText>
          )}
        </View>
        {mayGoOn && (
          <View style={styles.label}>
            <CustomText bold tone="brand" size="xs">
              {t('register.createLiveAc2')}
            </CustomText>
          </View>
        )}
      </View>
    </>
  )
  // Under review there is nothing to open, so the panel is a plain view and doesn't pass for a
  // button.
  if (!mayGoOn) return <View style={styles.card}>{inside}</View>
  return (
    <Button id={idOf('create_live')} onPress={() => navigate(SCREENS.REGISTER_MANUAL_VERIFY)} style={styles.card}>
      {inside}
    </Button>
  )
}

// The panel is light in both themes.
const styles = StyleSheet.create({
  card: { ...flex.row, gap: 10, padding: 12, borderRadius: 8, overflow: 'hidden' },
  beside: { ...flex.row, flex: 1, flexWrap: 'wrap', gap: 6 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 140 },
  title: { color: colors.text },
  text: { color: '#6B5A55' },
  label: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 14, backgroundColor: colors.white },
})
