import type { ComponentProps } from 'react'
import { CustomText } from './CustomText'

/** A bold figure that is neither cut nor broken: it gets smaller until it fits its line. */
export const Amount = (props: ComponentProps<typeof CustomText>) => (
  <CustomText bold isMontserrat adjustsFontSizeToFit numberOfLines={1} tone="core" {...props} />
)
