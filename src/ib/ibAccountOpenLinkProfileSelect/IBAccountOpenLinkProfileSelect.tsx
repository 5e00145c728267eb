/*
 * Draws one card for each saved plan, with a button that imports it and one that deletes it. The
 * plans and their handlers come from useSavedPlans, and the screen keeps no state of its own.
 * Importing passes the plan itself, while deleting passes the raw entry it was read from, because
 * deletions are tracked by entry.
 */
import { StyleSheet, View } from 'react-native'
import { borderRadius, colors, flex, margin } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, EmptyList, LoadFailed, Page, Spinner, useAppTheme } from '@/ui'
import { useSavedPlans } from './useSavedPlans'

const { t } = translator

/** The saved plans, to be imported into the link builder or deleted. */
export function IBAccountOpenLinkProfileSelect() {
  const { appTheme } = useAppTheme()
  const { plans, hasFailed, onLoadPlans, onSelectPlan, onDeletePlan } = useSavedPlans()
  // While `plans` is undefined neither the cards nor the empty notice show, so a list still being
  // read doesn't look empty. A card that is being deleted keeps its button and shows a spinner in
  // it; further presses are dropped by onDeletePlan.
  return (
    <Page title={t('ibAcOpenLinkSelectProfile.title')} rightBtnImage={null} isContent isScrolling>
      {hasFailed && <LoadFailed onRetry={onLoadPlans} />}
      {plans?.length === 0 && <EmptyList />}
      {plans?.map(({ entry, plan, isGoing }, i) => (
        <View key={i} style={[styles.card, appTheme.cardBgColor]}>
          <CustomText bold tone="core" size="sm" style={styles.name}>
            {plan.planName}
          </CustomText>
          <Button
            accessibilityLabel={`${t('ibAcOpenLinkSelectProfile.import')} ${plan.planName ?? ''}`}
            onPress={() => onSelectPlan(plan)}
            style={[styles.import, appTheme.buttonSelected]}
          >
            <CustomText bold tone="white" size="xs">
              {t('ibAcOpenLinkSelectProfile.import')}
            </CustomText>
          </Button>
          <Button
            isDeletion
            accessibilityLabel={`${t('common.delete')} ${plan.planName ?? ''}`}
            onPress={() => onDeletePlan(entry)}
            style={styles.delete}
          >
            {isGoing ? <Spinner /> : <Icon name="trash" size={20} color={colors.smallBtnDisabled} />}
          </Button>
        </View>
      ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  card: {
    ...flex.row,
    gap: 8,
    marginTop: 12,
    marginHorizontal: margin.sm,
    padding: 8,
    paddingLeft: 14,
    borderRadius: 8,
  },
  name: { flex: 1 },
  import: { paddingHorizontal: 14, paddingVertical: 7, borderRadius },
  delete: { ...flex.center, width: 40, height: 40 },
})
