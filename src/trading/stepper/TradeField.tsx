import type { ReactNode } from 'react'
import { FormField } from '@/ui'

type Props = {
  title: string
  /** Stands beside the title. */
  error?: string | false
  /** At the end of the title's line, such as a switch. */
  end?: ReactNode
  /** The lines under the field. */
  hints?: (string | false | undefined)[]
  isHintCentred?: boolean
  children?: ReactNode
}

/** One field of a trading form: title and error, the stepper, and what helps to fill it in. */
export const TradeField = ({ title, error, hints, ...rest }: Props) => (
  <FormField caption={title} isCaptionBold message={error} messagePlace="beside" hint={hints} {...rest} />
)
