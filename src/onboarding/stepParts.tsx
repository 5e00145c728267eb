import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import { translator } from '@/i18n'
import { Button, CustomText, type HeaderProps } from '@/ui'

/** The header of a registration's screens: no way back, the customer service and a cross. */
export const closableHeader = (onClose: () => void): HeaderProps => ({
  leftBtnImage: <View />,
  rightBtnImage: 'CS_SERVICE_RED_AND_CLOSE',
  onRightBtnPress: onClose,
})

/** One step: its heading, a line that explains it, and its parts below one another. */
export function Step({ title, hint, children }: { title: string; hint?: string; children?: ReactNode }) {
  return (
    <View style={styles.step}>
      <View style={styles.heading}>
        <CustomText bold accessibilityRole="header" tone="core" size="xxl">
          {title}
        </CustomText>
        {!!hint && (
          <CustomText tone="light" size="sm">
            {hint}
          </CustomText>
        )}
      </View>
      {children}
    </View>
  )
}

type ButtonProps = ComponentProps<typeof Button>

/** The button that ends a step: "Next" unless it has another title, and grey while it is disabled. */
export const NextButton = (props: ButtonProps) => (
  <Button title={translator.t('common.next')} grayDisabledColor={props.disabled} style={styles.next} {...props} />
)

/** The way round a step, below its button. */
export const SkipLink = ({ title = translator.t('common.skip'), ...props }: ButtonProps) => (
  <Button {...props} style={[styles.skip, props.style]}>
    <CustomText tone="link" size="sm" style={styles.skipText}>
      {title}
    </CustomText>
  </Button>
)

export const stepPage = { paddingHorizontal: margin.sm, paddingTop: 12 }
/** Of a `CodeEntry`, whose heading then stands where those of the other steps do. */
export const codeStep = { marginTop: 0 }

const styles = StyleSheet.create({
  step: { flexGrow: 1, gap: margin.sm, paddingBottom: 18 },
  heading: { gap: margin.xs, marginBottom: margin.xxs },
  next: { marginTop: margin.xs, paddingHorizontal: 12 },
  skip: { alignSelf: 'center', padding: margin.xs },
  skipText: { textAlign: 'center', textDecorationLine: 'underline' },
})
