/*
 * Supplies the form parts that both link builders share: three selectors fed from one model, and
 * the footer with the button that creates the link. Neither part holds state; values come in as
 * props and choices go out through the handlers of the model.
 */
import { StyleSheet, View } from 'react-native'
import { textsOf } from '@/i18n'
import { Button, DropDownSelector, FieldMessage } from '@/ui'
import type { Option } from './terms'
import type { InvitationForm } from './useInvitation'

const t = textsOf('ibAcOpenLinkSelectProfile')

type SelectorProps = {
  title: string
  data: Option[]
  value: string
  disabled?: boolean
  onPress: (value: string) => unknown
}

/** A selector whose sheet has the title of its field. */
export const Selector = ({ title, ...selector }: SelectorProps) => (
  <DropDownSelector header={title} popupHeader={title} {...selector} />
)

/**
 * The form state, plus the three handlers that the builder supplies for its selectors.
 */
type Model = InvitationForm &
  Record<'onClickSelectedIbAc' | 'setSelectedRegion' | 'setSelectedLanguage', SelectorProps['onPress']>

/** IB account, region and language: what both link builders ask for. */
export function InvitationFields({ model }: { model: Model }) {
  // Region and language wait for an IB account. The account selector itself stays enabled, or
  // nothing could ever be chosen.
  const disabled = !model.selectedIbAc
  return (
    <>
      <Selector
        title={t('ibAc')}
        data={model.ibAccountList}
        value={model.selectedIbAc}
        onPress={model.onClickSelectedIbAc}
      />
      <Selector
        title={t('region')}
        data={model.regionList}
        value={model.selectedRegion}
        disabled={disabled}
        onPress={model.setSelectedRegion}
      />
      <Selector
        title={t('language')}
        data={model.languageList}
        value={model.selectedLanguage}
        disabled={disabled}
        onPress={model.setSelectedLanguage}
      />
    </>
  )
}

type ButtonProps = {
  /** The IB account may not invite at present. */
  isBlocked: boolean
  disabled: boolean
  isLoading: boolean
  onPress: () => unknown
}

/**
 * A block disables the button whatever `disabled` says, and adds the reason above it. `isBlocked`
 * and `disabled` are taken out first, so that the spread can't overwrite the combined value.
 */
export const CreateLinkButton = ({ isBlocked, disabled, ...button }: ButtonProps) => (
  <View style={styles.footer}>
    {isBlocked && <FieldMessage style={styles.message}>{t('linksBlocked')}</FieldMessage>}
    <Button title={t('createLink')} disabled={disabled || isBlocked} {...button} />
  </View>
)

const styles = StyleSheet.create({ footer: { gap: 8, padding: 12 }, message: { textAlign: 'center' } })
