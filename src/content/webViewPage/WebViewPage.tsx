import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { WebPage } from '@/platform/WebPage'
import { Page } from '@/ui'
import { PageFailed } from '../PageFailed'
import { shortened } from '../shortened'

const LONGEST_TITLE = 17

const look = `<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 16px; font: 16px/1.5 system-ui, sans-serif; overflow-wrap: break-word } img { max-width: 100%; height: auto }</style>`
const HEAD = /<head(\s[^>]*)?>/i
/** Bare HTML would be set in a printer's face, with pictures wider than the phone. Rules of its own come later and win. */
const documentOf = (html: string) =>
  HEAD.test(html)
    ? html.replace(HEAD, `$&${look}`)
    : `<!doctype html><html><head>${look}</head><body>${html}</body></html>`

/** A page of the web by its address or, without one, a piece of HTML. */
export function WebViewPage({ route }: ScreenProps<'WEBVIEW_PAGE'>) {
  const { url, title, content } = route.params
  return (
    <Page title={title ? shortened(title, LONGEST_TITLE) : undefined} rightBtnImage={null}>
      {!!(url || content) && (
        <View style={styles.paper}>
          {url ? (
            <WebPage isPrivate url={url} label={title} renderFailure={retry => <PageFailed onRetry={retry} />} />
          ) : (
            <WebPage html={documentOf(content ?? '')} label={title} />
          )}
        </View>
      )}
    </Page>
  )
}

// Pages that name no colours are black on white, in the dark theme too.
const styles = StyleSheet.create({ paper: { flex: 1, backgroundColor: colors.white } })
