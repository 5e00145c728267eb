/*
 * Lets the applicant correct what was read from an identity document. A local copy of the form
 * takes every change, and the date selectors read and write it through the helpers of
 * `personalInfo`. On confirm the whole form is checked: faults are marked and the topmost is
 * scrolled to, while a form without faults goes to `onConfirm` with its texts trimmed. Nothing is
 * sent to the back end from here.
 */
import { useState } from 'react'
import { textsOf, translator } from '@/i18n'
import { FormInput, type FormScroll, useTrackingIds } from '@/ui'
import { NextButton, Step } from '../../stepParts'
import {
  birthFields,
  birthOf,
  expiryFields,
  expiryOf,
  type Faults,
  faultsOf,
  formOfReading,
  type PersonalInfoForm,
} from '../personalInfo'
import type { Nationality } from '../wizard'
import { CountrySelector, countryName } from './CountrySelector'
import { DateSelectors } from './DateSelectors'

const t = textsOf('register')
/**
 * From top to bottom as on screen, so the first fault found is the topmost. Any field that
 * `faultsOf` can report must be listed: a fault outside this list would not stop the confirmation.
 */
const shownOrder = ['firstName', 'lastName', 'dob', 'nationality', 'documentNumber', 'expiry'] as const
/**
 * Starts at the current year and includes both ends. In 2030, `(120, -1)` gives 121 years from
 * 2030 down to 1910, and `(30, 1)` gives 31 years from 2030 up to 2060.
 */
const yearsFromNow = (count: number, step: number) =>
  Array.from({ length: count + 1 }, (_, i) => new Date().getFullYear() + i * step)

type Props = {
  /**
   * `INVALID` opens the country to correction; otherwise it is read-only if the form came with
   * one.
   */
  idDocumentVerifyResult?: string
  personalInfo?: PersonalInfoForm
  nationalityList: Nationality[]
  scroll: FormScroll
  onConfirm: (form: PersonalInfoForm) => void
}

export function DocumentEditInfo({ idDocumentVerifyResult, personalInfo, nationalityList, ...props }: Props) {
  const { scroll, onConfirm } = props
  const idOf = useTrackingIds('DocumentEditInfo')
  // Read on mount only, so a later `personalInfo` does not replace what was typed. In its absence
  // React calls `formOfReading` as the initializer, without arguments.
  const [form, setForm] = useState(personalInfo ?? formOfReading)
  const [faults, setFaults] = useState<Faults>({})
  // Fixed on mount on purpose. If it followed the form, the selector would turn into a read-only
  // input as soon as a country was chosen, and a wrong choice could not be corrected.
  const [lackedCountry] = useState(!form.nationality)
  const change = (fields: Partial<PersonalInfoForm>) => setForm(held => ({ ...held, ...fields }))
  // A fault is itself a text key, and a field without one gets no message.
  const place = (field: keyof Faults) => ({
    message: faults[field] && t(faults[field]),
    fieldRef: scroll.placeRef(field),
  })
  const text = (field: 'firstName' | 'lastName' | 'documentNumber') => ({
    value: form[field],
    onChangeText: (typed: string) => change({ [field]: typed }),
    ...place(field),
    autoCorrect: false,
  })

  function confirm() {
    const found = faultsOf(form)
    // Comes before the early return, and also runs without faults, which clears the marks of the
    // last try.
    setFaults(found)
    const first = shownOrder.find(field => found[field])
    if (first) return scroll.scrollToPlace(first)
    // Trimmed here and not while typing, or the space between two names would vanish as soon as it
    // was typed.
    const { firstName, lastName, documentNumber } = form
    onConfirm({
      ...form,
      firstName: firstName.trim(),
      lastName: lastName.trim(),
      documentNumber: documentNumber.trim(),
    })
  }

  return (
    <Step title={t('documentConfirmIdInfoTitle')}>
      <FormInput caption={t('documentFirstName')} {...text('firstName')} />
      <FormInput caption={t('documentLastName')} {...text('lastName')} />
      <DateSelectors
        caption={t('documentDateOfBirth')}
        years={yearsFromNow(120, -1)}
        value={birthOf(form)}
        onChange={date => change(birthFields(date))}
        {...place('dob')}
      />
      {idDocumentVerifyResult === 'INVALID' || lackedCountry ? (
        <CountrySelector
          caption={t('documentCountryRegion')}
          nationalityList={nationalityList}
          value={form.nationality}
          onChange={nationality => change({ nationality })}
          {...place('nationality')}
        />
      ) : (
        <FormInput
          caption={t('documentCountryRegion')}
          value={countryName(nationalityList, form.nationality)}
          editable={false}
          style={{ opacity: 0.5 }}
        />
      )}
      <FormInput caption={t('documentNumber')} {...text('documentNumber')} />
      <DateSelectors
        isOptional
        caption={t('documentExpiry')}
        years={yearsFromNow(30, 1)}
        value={expiryOf(form)}
        onChange={date => change(expiryFields(date))}
        {...place('expiry')}
      />
      <NextButton id={idOf('save')} title={translator.t('common.confirm')} onPress={confirm} />
    </Step>
  )
}
