import type { Ref } from 'react'
import type { View } from 'react-native'
import { DropDownSelector, FormField } from '@/ui'
import type { Nationality } from '../wizard'

type Props = {
  caption: string
  id?: string
  nationalityList: Nationality[]
  value: string
  onChange: (country: string) => void
  message?: string
  fieldRef?: Ref<View>
}

export function CountrySelector({ caption, id, nationalityList, value, onChange, message, fieldRef }: Props) {
  const isListed = nationalityList.some(country => country.value === value)
  return (
    <FormField caption={caption} message={message} fieldRef={fieldRef}>
      <DropDownSelector
        id={id ?? `${caption}-Nationality`}
        hiddenHeader
        header={caption}
        popupHeader={caption}
        data={nationalityList.map(({ desc, value: code }) => ({ title: desc, value: code }))}
        // Whatever is going to be sent shows, be it as a code.
        placeHolder={isListed ? undefined : value}
        value={isListed ? value : undefined}
        disabled={!nationalityList.length}
        onPress={onChange}
        isWrong={!!message}
      />
    </FormField>
  )
}

/** The code itself for a country that isn't in the list, or as long as the list is missing. */
export const countryName = (nationalityList: Nationality[], code: string) =>
  nationalityList.find(({ value }) => value === code)?.desc ?? code
