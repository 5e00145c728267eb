/*
 * Lays out the form with which an IB creates a client's invitation link. Values, loading and link
 * creation belong to the model; the component renders its state and hands each choice back to it.
 * A choice can change the options of later selectors, so these are read from the model on every
 * render.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { translator } from '@/i18n'
import { Card, Page } from '@/ui'
import { CreateLinkButton, InvitationFields, Selector } from '../invitation/InvitationFields'
import { useClientAcOpenLinkModel } from './useClientAcOpenLinkModel'

/** Builds the invitation of a client. */
export function ClientAcOpenLink() {
  // The model is a new object on each render. As a dependency of the effect below it would run
  // onInit again every time.
  const model = useClientAcOpenLinkModel()
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(() => model.onInit(), [])
  // Account groups are loaded for a chosen IB account, so the selectors that depend on it stay
  // locked until there is one.
  const disabled = !model.selectedIbAc
  return (
    <Page
      title={translator.t('clientOpenLink.title')}
      isContent
      isScrolling
      footer={
        <CreateLinkButton
          isBlocked={model.isClientRegBlocked}
          disabled={!model.isDataValid}
          isLoading={model.isCreating}
          onPress={model.onPressCreateClientLink}
        />
      }
    >
      <Card style={styles.card}>
        <InvitationFields model={model} />
        <Selector
          title={translator.t('clientOpenLink.accountGroup')}
          data={model.accGroupList}
          value={model.currentAcGroup}
          disabled={disabled}
          onPress={model.onClickAcGroupItem}
        />
        {model.hasCommissions && (
          <View style={styles.grid}>
            {model.commissions.map(({ name, title, options, selected, isDisabled }) => (
              <View key={name} style={styles.half}>
                <Selector
                  title={translator.t(title)}
                  data={options}
                  value={selected}
                  disabled={disabled || isDisabled}
                  onPress={value => model.onChangeCommission(name, value)}
                />
              </View>
            ))}
          </View>
        )}
      </Card>
    </Page>
  )
}

/**
 * Two halves of 40% and the gap fit on one row and a third wraps; a selector alone on its row
 * grows to fill it.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 12, marginTop: 8 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 14 },
  half: { flexGrow: 1, flexBasis: '40%' },
})
