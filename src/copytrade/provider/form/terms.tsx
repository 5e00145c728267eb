/*
 * Draws the tick box for the terms, its label, optional content behind the label and a reminder
 * while the tick is off. The accepted state belongs to the parent, and both the box and the label
 * change it through the same handler. A lock from `useIsLocked` disables the two together.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button, CustomText, FieldMessage, TickBox, useIsLocked, useTrackingIds } from '@/ui'

export type TermsProps = {
  tncAccepted: boolean
  setTncAccepted: (isAccepted: boolean) => void
  setShowTnc: (isShown: boolean) => void
}

type TickProps = TermsProps & {
  label: string
  /** Shows for as long as the tick is off. */
  reminder: string
  tracking: { componentName: string; boxKey: string; labelKey: string }
  /** Behind the label. */
  children?: ReactNode
}

/** The tick that accepts the terms. Its label flips it too, and screen readers meet the two as one. */
export function TermsTick({ tncAccepted, setTncAccepted, label, reminder, tracking, children }: TickProps) {
  const idOf = useTrackingIds(tracking.componentName)
  const isLocked = useIsLocked()
  // Gives both buttons the same lock and action, with an id of their own each. The label's button
  // is hidden from screen readers and out of the tab order, so the box has to carry the label
  // text, the role and the checked state by itself.
  const flipping = (btnKey: string) => ({
    id: idOf(btnKey),
    disabled: isLocked,
    // Flips the value of this render, so the parent must pass the new one back for the next press
    // to undo it.
    onPress: () => setTncAccepted(!tncAccepted),
  })
  return (
    <View>
      <View style={styles.row}>
        <Button
          {...flipping(tracking.boxKey)}
          accessibilityRole="checkbox"
          accessibilityLabel={label}
          aria-checked={tncAccepted}
          hitSlop={12}
        >
          <TickBox isTicked={tncAccepted} />
        </Button>
        <View style={styles.texts}>
          <Button {...flipping(tracking.labelKey)} aria-hidden tabIndex={-1} style={styles.label}>
            <CustomText tone="core" size="sm">
              {label}
            </CustomText>
          </Button>
          {children}
        </View>
      </View>
      <FieldMessage isReminder style={styles.reminder}>
        {!tncAccepted && reminder}
      </FieldMessage>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  label: { flexShrink: 1 },
  reminder: { minHeight: 18, marginTop: 4, marginLeft: 26 },
})
