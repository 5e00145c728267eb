import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { flex } from '@/core/palette'
import { translator } from '@/i18n'
import { images, Picture } from '@/images'
import { Button, CustomText, cardPage, Page, type TrackingId, useCardStyle, useTrackingIds } from '@/ui'

type Props<Key extends string> = {
  title: string
  /** For the tracking ids, with `btnKey` for the options. */
  componentName: string
  btnKey: string
  options: readonly { key: Key; label: string; picture?: ReactNode }[]
  /** What holds when the page opens. */
  current: Key
  onConfirm: (choice: Key) => unknown
  isLoading?: boolean
}

/** A setting with a few options. Nothing is applied before Confirm. */
export function ChoicePage<Key extends string>(props: Props<Key>) {
  const { title, componentName, btnKey, options, current, onConfirm, isLoading } = props
  const [choice, setChoice] = useState(current)
  const idOf = useTrackingIds(componentName)
  const footer = (
    <View style={cardPage.footer}>
      <Button
        id={idOf('confirm')}
        title={translator.t('common.confirm')}
        isLoading={isLoading}
        onPress={() => onConfirm(choice)}
      />
    </View>
  )
  return (
    <Page title={title} isContent isScrolling withDividingLine footer={footer}>
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={cardPage.body}>
        {options.map(({ key, label, picture }) => (
          <OptionCard
            key={key}
            id={idOf(btnKey)}
            value={key}
            isSelected={key === choice}
            onPress={() => setChoice(key)}
          >
            <PickMarker isSelected={key === choice} />
            <CustomText bold tone="core" size="sm" style={styles.label}>
              {label}
            </CustomText>
            {picture}
          </OptionCard>
        ))}
      </View>
    </Page>
  )
}

type OptionProps = { id: TrackingId; value: string; isSelected: boolean; onPress: () => void; children: ReactNode }

export const OptionCard = ({ value, isSelected, ...button }: OptionProps) => (
  <Button
    {...button}
    customField={{ customField1: value }}
    accessibilityRole="radio"
    aria-checked={isSelected}
    style={[useCardStyle(isSelected), styles.option]}
  />
)

export const PickMarker = ({ isSelected }: { isSelected: boolean }) => (
  <Picture source={images[isSelected ? 'radio_btn_on' : 'radio_btn_off']} size={22} />
)

const styles = StyleSheet.create({
  option: { ...flex.row, gap: 12, minHeight: 56 },
  label: { flex: 1 },
})
