/*
 * Shows a full-screen question about the order mode if the storage holds no answer yet. The outer
 * component reads that answer and steps through hidden, shown and leaving; the overlay inside
 * keeps the choice and the acceptance of the terms until Confirm. Only Confirm writes anything:
 * the flag that the question was answered and the chosen mode. The cross, the back action and the
 * link to the terms leave both untouched, so the question comes again another time.
 */
import { useEffect, useState } from 'react'
import { Animated, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, fontSize } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { type TradeMode, tradeRelatedStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { textsOf, translator } from '@/i18n'
import { images, Picture, TradeModePicture } from '@/images'
import { Button, Cross, CustomText, glide, Layer, useAppTheme, useTrackingIds } from '@/ui'

/**
 * Used for both directions; fading in also waits 300 ms first.
 */
const FADE = { duration: 600 }
/**
 * In the order in which they are drawn. `btnKey` goes into the tracking id, `label` picks the
 * text.
 */
const options = [
  { mode: 'DOUBLE_CLICK', btnKey: 'double_click', label: 'doubleClick' },
  { mode: 'SINGLE_CLICK', btnKey: 'single_click', label: 'singleClick' },
  { mode: 'TWO_STEP', btnKey: 'two_step', label: 'twoStep' },
] as const
const t = textsOf('tradeMode')

/** Asks how orders are to be placed, on each visit until it has been answered. */
export function TradeModeSettingModal() {
  // Goes from hidden to shown to leaving and back to hidden. While leaving, the overlay stays
  // mounted so that it can fade out, but no longer takes presses or acts as a modal.
  const [state, setState] = useState<'hidden' | 'shown' | 'leaving'>('hidden')
  const { addListener } = useAppNavigation()
  useEffect(() => {
    // The storage may answer after the screen has lost focus or is unmounted; without this flag
    // the question would then open over another screen.
    let isLeft = false
    getData(ASYNC_STORAGE_KEY.IS_FIRST_TIME_DISPLAY_TRADE_MODE).then(answered => {
      // Anything but "1" counts as unanswered, and so does a missing entry.
      if (answered !== '1' && !isLeft) setState('shown')
    })
    // Losing focus hides the question at once, without a fade. Coming back to a screen that stayed
    // mounted doesn't read the storage again.
    const leave = () => {
      isLeft = true
      setState('hidden')
    }
    const end = addListener('blur', leave)
    return () => {
      isLeft = true
      end()
    }
  }, [addListener])
  // Unmounts the overlay, so a choice that was not confirmed is lost with it.
  if (state === 'hidden') return null
  return (
    <Layer isModal={state === 'shown'} onBack={state === 'shown' ? () => setState('leaving') : undefined}>
      <Overlay isLeaving={state === 'leaving'} onLeave={() => setState('leaving')} onHide={() => setState('hidden')} />
    </Layer>
  )
}

/**
 * `onLeave` starts the fade; `onHide` takes the overlay away immediately and also ends the fade.
 */
type Props = { isLeaving: boolean; onLeave: () => void; onHide: () => void }

function Overlay({ isLeaving, onLeave, onHide }: Props) {
  const { isDark } = useAppTheme()
  const insets = useSafeAreaInsets()
  const { navigate } = useAppNavigation()
  // Starts from the mode in force, read once. Confirming without picking another therefore keeps
  // that mode.
  const [choice, setChoice] = useState<TradeMode>(() => tradeRelatedStore.getState().tradeMode)
  const [isAccepted, setAccepted] = useState(false)

  // Made by the initialiser of the state, so that one animated value lives through all draws; a
  // new one at each draw would put the overlay back to transparent.
  const [opacity] = useState(() => new Animated.Value(0))
  // biome-ignore lint/correctness/useExhaustiveDependencies: `onHide` is new at every draw
  useEffect(() => {
    // Runs on mounting and again when leaving begins. The fade out carries `onHide` along as its
    // last step, which turns leaving into hidden.
    if (!isLeaving) glide(opacity, 1, { ...FADE, delay: 300 })
    else glide(opacity, 0, FADE, onHide)
  }, [isLeaving, opacity])

  const idOf = useTrackingIds('TradeModeSettingModal')
  // Reached only with the terms accepted, since the button is disabled until then. The writing of
  // the flag is not awaited, so the overlay starts to fade right away.
  const confirm = () => {
    storeData(ASYNC_STORAGE_KEY.IS_FIRST_TIME_DISPLAY_TRADE_MODE, '1')
    tradeRelatedStore.getState().update('tradeMode', choice)
    onLeave()
  }
  // Hides before it navigates, so that the overlay doesn't lie over the terms while it fades.
  // Nothing is stored.
  const openTerms = () => {
    onHide()
    navigate(SCREENS.SETTING_ORDER_STYLING_TNC)
  }
  // Only draws the tick, for the modes and the terms alike. The button around it takes the press
  // and tells screen readers whether it is checked.
  const box = (isChecked: boolean) => (
    <View style={[styles.box, isChecked && styles.checked]}>
      {isChecked && <Picture source={images.check_box_tick} size={14} />}
    </View>
  )
  // Not quite opaque in either theme: the screen behind shows through by 20% in the dark one and
  // 5% in the light one.
  const ground = { backgroundColor: isDark ? 'rgba(0, 0, 0, 0.8)' : 'rgba(255, 255, 255, 0.95)' }
  return (
    <Animated.View
      role="dialog"
      aria-label={t('title')}
      pointerEvents={isLeaving ? 'none' : 'auto'}
      style={[StyleSheet.absoluteFill, ground, { opacity }]}
    >
      <ScrollView
        contentContainerStyle={[styles.page, { paddingTop: insets.top + 56, paddingBottom: insets.bottom + 24 }]}
      >
        <CustomText bold tone="core" size="xl" style={styles.title}>
          {t('title')}
        </CustomText>
        <View accessibilityRole="radiogroup" style={styles.options}>
          {options.map(({ mode, btnKey, label }) => (
            <Button
              key={mode}
              id={idOf(btnKey)}
              accessibilityRole="radio"
              aria-checked={choice === mode}
              pressKey={choice}
              onPress={() => setChoice(mode)}
              style={styles.option}
            >
              <View style={[styles.picture, choice === mode && styles.chosen]}>
                <TradeModePicture mode={mode} isDark={isDark} />
              </View>
              <CustomText tone="core" style={styles.caption}>
                {t(label)}
              </CustomText>
              {box(choice === mode)}
            </Button>
          ))}
        </View>
        <View>
          <Button
            id={idOf('TNC_checkbox')}
            accessibilityRole="checkbox"
            aria-checked={isAccepted}
            accessibilityLabel={t('tncHint')}
            pressKey={isAccepted}
            onPress={() => setAccepted(!isAccepted)}
            style={styles.accept}
          >
            {box(isAccepted)}
            <CustomText tone="core" style={styles.text}>
              {t('tncHint')}
            </CustomText>
          </Button>
          <CustomText accessibilityRole="link" onPress={openTerms} style={[styles.text, styles.link]}>
            {t('tncClick')}
          </CustomText>
        </View>
        <Button id={idOf('confirm')} title={translator.t('common.confirm')} disabled={!isAccepted} onPress={confirm} />
      </ScrollView>
      <Button
        accessibilityLabel={translator.t('common.cancel')}
        onPress={onLeave}
        hitSlop={8}
        style={[styles.cross, { top: insets.top + 8 }]}
      >
        <Cross isDark={isDark} />
      </Button>
    </Animated.View>
  )
}

/**
 * The link is indented by 28, the box's width of 18 plus the gap of 10, so it lines up with the
 * text beside the checkbox. The pictures have a transparent border of 2 from the start, so
 * choosing one only colours it and moves nothing.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 20, gap: 28 },
  title: { textAlign: 'center' },
  options: { flexDirection: 'row', gap: 8 },
  option: { flex: 1, minWidth: 0, alignItems: 'center', gap: 10 },
  picture: { padding: 6, borderRadius: 10, borderWidth: 2, borderColor: 'transparent' },
  chosen: { borderColor: colors.primaryColor },
  caption: { flexGrow: 1, fontSize: fontSize.xs, lineHeight: 17, textAlign: 'center' },
  box: {
    width: 18,
    height: 18,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.lightText,
    alignItems: 'center',
    justifyContent: 'center',
  },
  checked: { borderColor: colors.primaryColor, backgroundColor: colors.primaryColor },
  accept: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  text: { flexShrink: 1, fontSize: fontSize.sm, lineHeight: 20 },
  link: { marginLeft: 28, alignSelf: 'flex-start', color: colors.primaryColor, textDecorationLine: 'underline' },
  cross: { position: 'absolute', right: 12, padding: 12 },
})
