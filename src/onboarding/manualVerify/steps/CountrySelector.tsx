import { DropDownSelector, FormField } from '@/ui'
import type { Nationality } from '../wizard'

type Props = {
  caption: string
  id?: string
  nationalityList: Nationality[]
  value: string
  onChange: (country: string) => void
  message?: string
}

export const CountrySelector = ({ caption, id, nationalityList, value, onChange, message }: Props) => (
  <FormField caption={caption} message={message}>
    <DropDownSelector
      id={id ?? `${caption}-Nationality`}
      hiddenHeader
      header={caption}
      popupHeader={caption}
      data={nationalityList.map(({ desc, value: code }) => ({ title: desc, value: code }))}
      value={value}
      onPress={onChange}
      isWrong={!!message}
    />
  </FormField>
)

export const countryName = (nationalityList: Nationality[], code: string) =>
  nationalityList.find(({ value }) => value === code)?.desc
