/*
 * Shows what was read from an identity document as a card of facts, with a link to edit them and a
 * button to confirm. It holds no state and changes nothing: both ways out are callbacks, and the
 * confirmation goes through `run`.
 */
import { StyleSheet } from 'react-native'
import { margin } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import { Button, Card, CustomText, type Fact, useAppTheme, useOneRun, useTrackingIds } from '@/ui'
import { NextButton, Step } from '../../stepParts'
import { birthOf, dateText, expiryOf, formOfReading, type PersonalInfoForm } from '../personalInfo'
import type { Nationality } from '../wizard'
import { countryName } from './CountrySelector'

const t = textsOf('register')

type Props = {
  /**
   * When it is absent, the form that `formOfReading` gives without a reading stands in, so the
   * facts below need no check for undefined.
   */
  personalInfo?: PersonalInfoForm
  nationalityList: Nationality[]
  onEdit: () => void
  onPressNext: () => unknown
}

/** What the back end read from the document, to be confirmed or corrected. */
export function DocumentDetail({ personalInfo: form = formOfReading(), nationalityList, onEdit, onPressNext }: Props) {
  const { appTheme } = useAppTheme()
  const idOf = useTrackingIds('DocumentDetail')
  const { run } = useOneRun()
  // Dates are taken out of the form and written as text, and the country is shown by its name in
  // the list. A value that is empty stays so here and becomes '-' when the card is drawn.
  const facts: Fact[] = [
    [t('documentFirstName'), form.firstName],
    [t('documentLastName'), form.lastName],
    [t('documentDateOfBirth'), dateText(birthOf(form))],
    [t('documentCountryRegion'), countryName(nationalityList, form.nationality)],
    [t('documentNumber'), form.documentNumber],
    [t('documentExpiry'), dateText(expiryOf(form))],
  ]
  // Also the accessibility label, so that a screen reader gets the word without the `>` of the
  // visible link.
  const edit = translator.t('common.edit')
  return (
    <Step title={t('documentConfirmIdInfoTitle')}>
      <Button accessibilityLabel={edit} onPress={onEdit} style={styles.edit}>
        <CustomText tone="link" size="sm">{`${edit} >  `}</CustomText>
      </Button>
      <Card facts={facts.map(([label, value]) => [label, value || '-'])} style={appTheme.cardBgColor2} />
      <NextButton id={idOf('confirm')} title={translator.t('common.confirm')} onPress={() => run(onPressNext)} />
    </Step>
  )
}

/**
 * The padding enlarges the area to press, and the negative margin makes up for it by drawing the
 * neighbours closer.
 */
const styles = StyleSheet.create({
  edit: { alignSelf: 'flex-end', marginVertical: -12, paddingVertical: margin.xs, paddingLeft: margin.sm },
})
