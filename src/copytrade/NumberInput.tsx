import type { ComponentProps } from 'react'
import { FormInput } from '@/ui'
import { typedNumber } from './numberField'

type Props = ComponentProps<typeof FormInput> & {
  value: string
  onChangeText: (text: string) => void
  /** How many it takes at most; any number without it. */
  decimals?: number
}

/** A form field for a volume, a fee or an amount. Its value stays the text that was typed. */
export function NumberInput({ onChangeText, decimals, ...field }: Props) {
  const type = (typed: string) => {
    const text = typedNumber(typed, { decimals })
    if (text !== undefined) onChangeText(text)
  }
  return <FormInput isMontserrat keyboardType="decimal-pad" messagePlace="end" {...field} onChangeText={type} />
}
