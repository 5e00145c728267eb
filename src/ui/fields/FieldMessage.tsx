import { type ComponentProps, useEffect } from 'react'
import { announceLive } from '@/platform/screenReader'
import { CustomText } from '../CustomText'

type Props = Omit<ComponentProps<typeof CustomText>, 'children'> & { children?: string | false }

/** What is wrong with a value, told to screen readers as soon as it changes. */
export function FieldMessage({ children: message, ...rest }: Props) {
  useEffect(() => {
    if (message) announceLive(message)
  }, [message])
  return (
    <CustomText accessibilityLiveRegion="polite" tone="brand" size="xs" {...rest}>
      {message || ''}
    </CustomText>
  )
}
