/*
 * Draws the settings of one subscription and passes the taps on to useSettings. The cards get
 * their lines from the functions in facts, which turn the subscription's codes into words. Nothing
 * here keeps a copy of the subscription, so a change shows once the caller passes a new one. The
 * banner and the switch share one handler, which decides by the present status whether to pause or
 * to activate. Rules are addressed by their place in the list, for editing and deleting alike.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { type CopyTradeSubscription, copyTrade } from '@/core/api/useCopyTrade'
import { colors } from '@/core/palette'
import { SCREENS, type SubscriptionEdit } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import { ArrowRight, Button, Card, CustomSwitch, CustomText, cardPage, Facts, useAppTheme } from '@/ui'
import { ProviderAvatar } from '../../../ProviderAvatar'
import { useAnswer } from '../../../useAnswer'
import { Section } from '../Section'
import { correctionFacts, ruleFacts, strategyFacts } from './facts'
import { useSettings } from './useSettings'

const t = textsOf('copyTrading.info.settings')
/**
 * Screen and component are fixed, so within this page the key alone tells one button from another.
 */
const idOf = (btnKey: string) => ({
  screenName: SCREENS.COPY_TRADING_INFO,
  componentName: 'CopyTradingInfoSetting',
  btnKey,
})

/** Where the follower stays in charge: pause, strategy, volume limit, risk rules and the end. */
export function CopyTradingInfoSetting(edit: SubscriptionEdit) {
  const { subscription } = edit
  const { appTheme } = useAppTheme()
  // Gets the whole edit and not just the subscription, because it hands the edit on to the editing
  // screens and to changeSubscription.
  const model = useSettings(edit)
  // These are common texts, outside the settings texts that t reads. The one for creating serves
  // twice: on the section's link and on the dashed button.
  const [editText, createText] = [translator.t('common.edit'), translator.t('common.create')]
  // The banner stands outside the scroll view, so it stays in place while the cards move. It needs
  // a status of exactly false; with an unknown status it is left out, though the switch below then
  // shows off.
  return (
    <>
      {subscription.activationStatus === false && <PausedBanner onActivate={model.handleCopyTradeStatusChange} />}
      <ScrollView contentContainerStyle={cardPage.body} showsVerticalScrollIndicator={false}>
        <ProviderCard subscription={subscription} onSwitch={model.handleCopyTradeStatusChange} />
        <Section title={t('strategy')} link={<Link text={editText} of={t('strategy')} onPress={model.editStrategy} />}>
          <Card facts={strategyFacts(subscription.strategy)} />
        </Section>
        <Section
          title={t('openVolume')}
          link={<Link text={editText} of={t('openVolume')} onPress={model.editVolume} />}
        >
          <Card facts={correctionFacts(subscription.correction)} />
        </Section>
        <Section
          title={t('riskManagement')}
          link={<Link text={createText} of={t('riskManagement')} onPress={model.createRule} />}
        >
          <Button id={idOf('edit_risk')} onPress={model.createRule} style={[styles.create, appTheme.cardBgColor]}>
            <CustomText bold tone="core" size="sm">{`+ ${createText}`}</CustomText>
            <CustomText tone="light" size="xs" style={styles.centred}>
              {t('createRisk')}
            </CustomText>
          </Button>
          {subscription.risks?.rules?.map((rule, i) => {
            // Counts from 1 for the reader, while editRules and handleDeleteRule get i, which
            // counts from 0: the rule named 2 is sent as 1. The list must therefore be drawn in
            // the subscription's own order, without sorting or filtering. The name also goes into
            // the spoken labels, as the visible "edit" and "delete" texts are the same for each
            // rule.
            const name = `${t('riskRule')}${i + 1}`
            return (
              <Card key={i}>
                <View style={styles.row}>
                  <CustomText bold tone="core" size="sm" style={styles.fills}>
                    {name}
                  </CustomText>
                  <Link text={editText} of={name} btnKey="edit_rule" onPress={() => model.editRules(i)} />
                </View>
                <Facts facts={ruleFacts(rule)} />
                <Button
                  id={idOf('delete_rule')}
                  accessibilityLabel={`${t('deleteRisk')}, ${name}`}
                  onPress={() => model.handleDeleteRule(i)}
                  style={[styles.delete, { borderTopColor: appTheme.separator.backgroundColor }]}
                >
                  <Icon name="trash" size={16} color={colors.primaryColor} />
                  <CustomText tone="brand" size="sm">
                    {t('deleteRisk')}
                  </CustomText>
                </Button>
              </Card>
            )
          })}
        </Section>
        <Button id={idOf('unsubscribe')} onPress={model.unsubscribe} style={styles.unsubscribe}>
          <CustomText tone="link" size="md">
            {t('unsubscribe')}
          </CustomText>
        </Button>
      </ScrollView>
    </>
  )
}

/**
 * The visible text alone would sound the same in several sections, so the second text completes
 * it: "Edit" and "Strategy" are read out as "Edit, Strategy".
 */
type LinkProps = {
  text: string /** What it edits, for screen readers. */
  of: string
  btnKey?: string
  onPress: () => void
}

/**
 * Without a key of its own a link gets "edit", as the three section links do; the links of the
 * rules pass "edit_rule".
 */
function Link({ text, of, btnKey = 'edit', onPress }: LinkProps) {
  const { isDark } = useAppTheme()
  return (
    <Button id={idOf(btnKey)} accessibilityLabel={`${text}, ${of}`} onPress={onPress} style={styles.link}>
      <CustomText tone="link" size="sm">
        {text}
      </CustomText>
      <ArrowRight isDark={isDark} />
    </Button>
  )
}

/**
 * Doesn't decide whether it shows; the parent does. Its button doesn't activate at once either:
 * the handler first opens a warning to confirm, or the reminder of the limit.
 */
function PausedBanner({ onActivate }: { onActivate: () => void }) {
  return (
    <View style={[styles.row, styles.banner]}>
      <CustomText tone="core" size="xs" style={styles.fills}>
        {t('inactiveMsg')}
      </CustomText>
      <Button
        id={idOf('status_change')}
        title={t('activate')}
        onPress={onActivate}
        style={styles.activate}
        textStyle={styles.activateText}
      />
    </View>
  )
}

/** The switch shows the portal's state, and moves only when that does. */
function ProviderCard({ subscription, onSwitch }: { subscription: CopyTradeSubscription; onSwitch: () => void }) {
  // The name comes with the subscription, so it can show before the provider's brief has arrived.
  const { providerId, refs, activationStatus } = subscription
  // Asks for the brief just for the picture. Without a provider id nothing is asked, and the
  // avatar gets no path.
  const brief = useAnswer(
    providerId,
    ({ tell }) => (providerId ? tell(copyTrade.getBriefProvider, { providerId }) : undefined),
    subscription,
  )
  // The value that the switch reports isn't used, since the handler reads the status from the
  // subscription. The spoken label stays "active" in both positions, because the switch itself
  // carries on or off.
  return (
    <Card style={styles.row}>
      <ProviderAvatar path={brief?.avatarPath} size={44} />
      <View style={styles.fills}>
        <CustomText bold tone="core" size="md">
          {refs?.provider?.name}
        </CustomText>
        <CustomText tone={activationStatus ? 'brand' : 'light'} size="xs">
          {t(activationStatus ? 'active' : 'inactive')}
        </CustomText>
      </View>
      <CustomSwitch
        switchSize="small"
        accessibilityLabel={t('active')}
        selected={!!activationStatus}
        onChangeValue={onSwitch}
      />
    </Card>
  )
}

/**
 * The link's padding of 10 is taken back by a margin of -10, which widens the area for the finger
 * without moving its neighbours. The delete button likewise takes back 14 of the space below it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fills: { flex: 1 },
  centred: { textAlign: 'center' },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 10, margin: -10 },
  banner: { paddingHorizontal: 15, paddingVertical: 10, backgroundColor: 'rgba(255, 180, 54, 0.2)' },
  activate: { width: 'auto', paddingHorizontal: 12 },
  activateText: { fontSize: 13, paddingVertical: 4 },
  create: {
    alignItems: 'center',
    gap: 2,
    padding: 14,
    borderRadius: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.lightText,
  },
  delete: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginBottom: -14,
    paddingVertical: 12,
    borderTopWidth: 1,
  },
  unsubscribe: { alignSelf: 'center', padding: 12 },
})
