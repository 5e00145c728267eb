/*
 * Lets the applicant correct an address and saves it as a whole. The fields start from the reading
 * in `addressResult` and live in one local record of strings. A press on confirm first looks for
 * gaps in the required fields, marks them and scrolls to the first; only without gaps is the
 * record sent, and only a reply leads on to `onConfirm`.
 */
import { useState } from 'react'
import type { AddressInfo } from '@/core/api/openingRecords'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { textIn } from '@/core/util/typed'
import { textsOf, translator } from '@/i18n'
import { FormInput, type FormScroll, useOneRun, useTrackingIds } from '@/ui'
import { NextButton, Step } from '../../stepParts'
import type { Id, Nationality, WizardState } from '../wizard'
import { CountrySelector } from './CountrySelector'

const t = textsOf('register')
/**
 * Each pair is a field and the text key of its caption, in the order shown. The country is left
 * out because it has a selector in place of a text input.
 */
const lines = [
  ['address1', 'documentAddressLine1'],
  ['address2', 'documentAddressLine2'],
  ['address3', 'documentAddressLine3'],
  ['cityResidence', 'documentCityResidence'],
  ['stateResidence', 'documentStateResidence'],
  ['postalCode', 'documentPostalCode'],
] as const
type Field = keyof AddressInfo
const fields: Field[] = [...lines.map(([field]) => field), 'countryResidence']
/**
 * Keep these in the order on screen, since `confirm` scrolls to the first one that is empty.
 */
const required: Field[] = ['address1', 'countryResidence']

/**
 * Every field gets a string even when the reading lacks it, so that the inputs are controlled from
 * the first render and `confirm` can call `trim` on any of them.
 */
const formOf = (given?: AddressInfo | null) =>
  Object.fromEntries(fields.map(field => [field, textIn(given?.[field]) ?? ''])) as Record<Field, string>

type Props = {
  accRegId: Id
  addressResult: WizardState['addressResult']
  nationalityList: Nationality[]
  scroll: FormScroll
  onConfirm: () => void
}

/** The address that the back end read from the proof, to be corrected and saved. */
export function DocumentAddressConfirm({ accRegId, addressResult, nationalityList, scroll, onConfirm }: Props) {
  const idOf = useTrackingIds('DocumentAddressConfirm')
  const { run, isRunning } = useOneRun()
  // The initializer runs only on mount, so a later `addressResult` does not overwrite what was
  // typed.
  const [form, setForm] = useState(() => formOf(addressResult?.addressInfo))
  const [missing, setMissing] = useState<Field[]>([])
  // Merges into the state that is held at that moment, so two changes before a render don't undo
  // each other.
  const change = (field: Field) => (text: string) => setForm(held => ({ ...held, [field]: text }))
  const place = (field: Field) => ({
    message: missing.includes(field) ? t('required') : undefined,
    fieldRef: scroll.placeRef(field),
  })

  function confirm() {
    const empty = required.filter(field => !form[field].trim())
    // Also set when nothing is missing, which clears the marks of the last try. Typing does not
    // clear a mark; the next press does.
    setMissing(empty)
    if (empty[0]) return scroll.scrollToPlace(empty[0])
    return run(async ({ ask }) => {
      if (await ask(accountRegisterApi.patchAddressInfo, { accRegId, requestBody: form })) onConfirm()
    })
  }

  return (
    <Step title={t('documentConfirmAddressTitle')}>
      {lines.map(([field, name]) => (
        <FormInput key={field} caption={t(name)} value={form[field]} onChangeText={change(field)} {...place(field)} />
      ))}
      <CountrySelector
        caption={t('documentCountryResidence')}
        nationalityList={nationalityList}
        value={form.countryResidence}
        onChange={change('countryResidence')}
        {...place('countryResidence')}
      />
      <NextButton id={idOf('save')} title={translator.t('common.confirm')} isLoading={isRunning} onPress={confirm} />
    </Step>
  )
}
