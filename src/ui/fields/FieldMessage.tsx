import { type ComponentProps, useEffect, useRef } from 'react'
import { announceLive } from '@/platform/screenReader'
import { CustomText } from '../CustomText'

type Props = Omit<ComponentProps<typeof CustomText>, 'children'> & {
  children?: string | false
  /** It stands there from the beginning: only its return is news. */
  isReminder?: boolean
}

/** What is wrong with a value, told to screen readers as soon as it changes. */
export function FieldMessage({ children: message, isReminder, ...rest }: Props) {
  const isNews = useRef(!isReminder)
  useEffect(() => {
    if (message && isNews.current) announceLive(message)
    isNews.current = true
  }, [message])
  return (
    <CustomText accessibilityLiveRegion="polite" tone="brand" size="xs" {...rest}>
      {message || ''}
    </CustomText>
  )
}
