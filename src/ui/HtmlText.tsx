// Heavy: import it by this path, and only in screens that load when they are opened.
import RenderHtml from '@native-html/render'
import { memo, useMemo } from 'react'
import { Linking } from 'react-native'
import { fontSize } from '@/core/palette'
import { useApp } from '@/core/state'
import { faceStyle } from './CustomText'
import { useAppTheme } from './theme'

/** Other schemes run scripts or start other apps. */
const isSafeLink = (address: string) => /^(https?:\/\/|mailto:|tel:)/i.test(address)

const renderersProps = {
  a: {
    onPress(event: { stopPropagation?(): void } | undefined, address: string) {
      event?.stopPropagation?.() // a card around the text is a button too
      if (isSafeLink(address)) Linking.openURL(address).catch(error => console.warn(`HtmlText: ${error}`))
    },
  },
}

/** An HTML fragment of the back end as native text, small and light. No script in it runs. Pictures shrink to `width`. */
export const HtmlText = memo(function HtmlText({ html, width }: { html: string; width: number }) {
  const locale = useApp(s => s.locale)
  const { appTheme } = useAppTheme()
  const look = useMemo(
    () => ({
      defaultTextProps: { style: faceStyle({ locale }) }, // of a font in `baseStyle` the renderer would keep no fallback
      baseStyle: { ...appTheme.lightText, fontSize: fontSize.xs, lineHeight: 18 },
      tagsStyles: {
        p: { marginTop: 0, marginBottom: 6 },
        a: { ...appTheme.urlLink, textDecorationColor: appTheme.urlLink.color },
      },
    }),
    [locale, appTheme],
  )
  const source = useMemo(() => ({ html }), [html])
  return html ? <RenderHtml source={source} contentWidth={width} renderersProps={renderersProps} {...look} /> : null
})
