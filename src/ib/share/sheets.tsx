/*
 * Holds two bottom sheets for an invitation: an explanation of the code, and a grid of ways to
 * send it. Both are built on `Sheet`, which owns the open state and hands `close` to its content.
 * `close` only starts the closing; `onDismiss` follows from the bottom sheet's `onClosed`, and
 * that is when the parent can drop the component. A tile passes its type, together with the
 * invitation, to `shareIbLink`.
 */
import { type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { colors, flex, margin } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import { MessengerPicture } from '@/images/ibPictures'
import { BottomSheet, Button, CustomText, useAppTheme } from '@/ui'
import { type Invitation, ShareLinkType, useShareIBAndClientLink } from './useShareIBAndClientLink'

const t = textsOf('ibAndClientLinkShare')

type Dismissed = { onDismiss: () => void }
/**
 * `children` is a function so that the content can close the sheet by itself. It must use the
 * `close` it is given: `onDismiss` only reports that the closing is over.
 */
type SheetProps = Dismissed & { title: string; closeTitle: string; children: (close: () => void) => ReactNode }

/** Rises when it is mounted; only its own buttons close it. */
function Sheet({ title, closeTitle, onDismiss, children }: SheetProps) {
  const { appTheme } = useAppTheme()
  const [isOpen, setOpen] = useState(true)
  const close = () => setOpen(false)
  return (
    <BottomSheet isFixed open={isOpen} onClose={close} onClosed={onDismiss} label={title}>
      <CustomText bold tone="core" size="md" style={styles.title}>
        {title}
      </CustomText>
      {children(close)}
      <View style={[styles.line, appTheme.separator]} />
      <Button onPress={close} style={styles.close}>
        <CustomText bold tone="core" size="md">
          {closeTitle}
        </CustomText>
      </Button>
    </BottomSheet>
  )
}

/**
 * The content ignores `close`, as there is nothing to press in it; the button under it is the way
 * out.
 */
export const IBLinkHowToUseInviteCodePopup = ({ onDismiss }: Dismissed) => (
  <Sheet title={t('howToUseIbCodeTitle')} closeTitle={t('gotIt')} onDismiss={onDismiss}>
    {() => (
      <ScrollView contentContainerStyle={styles.steps}>
        <CustomText tone="core" size="sm">
          {t('howToUseIbCode')}
        </CustomText>
      </ScrollView>
    )}
  </Sheet>
)

/**
 * Shown in this order. `type` is also the React key, so it may occur only once, and `title` is a
 * key of the texts. A tile without a `sign` gets the link icon. `as const` keeps these values as
 * literal types.
 */
const tiles = [
  { type: ShareLinkType.WECHAT, title: 'weChat', color: '#28C343', sign: 'twoBubbles' },
  { type: ShareLinkType.QQ, title: 'qq', color: '#28C343', sign: 'penguin' },
  { type: ShareLinkType.LINE, title: 'line', color: '#28C343', sign: 'bubble' },
  { type: ShareLinkType.FB_MESSENGER, title: 'messenger', color: '#0865FE', sign: 'flash' },
  { type: ShareLinkType.TELEGRAM, title: 'telegram', color: '#249ED6', sign: 'plane' },
  { type: ShareLinkType.COPY, title: 'copy', color: '#D9D9D9', sign: undefined },
] as const

export function ShareIbOrClientLinkPopup({ onDismiss, ...invitation }: Invitation & Dismissed) {
  const { shareIbLink } = useShareIBAndClientLink()
  return (
    <Sheet title={t('shareCodeNow')} closeTitle={translator.t('common.cancel')} onDismiss={onDismiss}>
      {close => (
        <View style={styles.grid}>
          {tiles.map(({ type, title, color, sign }) => (
            <Button
              key={type}
              onPress={() => {
                // Comes first, and nothing waits for it: `shareIbLink` may bring up an alert or
                // another app, and the sheet should be on its way out by then. The sharing goes on
                // after the sheet is unmounted, since it uses no state of the component.
                close()
                return shareIbLink({ type, ...invitation })
              }}
              style={styles.tile}
            >
              <View style={[styles.disc, { backgroundColor: color }]}>
                {sign ? <MessengerPicture sign={sign} /> : <Icon name="link" color={colors.header} />}
              </View>
              <CustomText numberOfLines={1} tone="core" size="xs">
                {t(title)}
              </CustomText>
            </Button>
          ))}
        </View>
      )}
    </Sheet>
  )
}

/**
 * Three tiles of 33.3% make 99.9% and fit in a row, so six fill two rows; at 33.4% they would make
 * 100.2% and the third would wrap.
 */
const styles = StyleSheet.create({
  title: { padding: margin.sm, paddingTop: 20, textAlign: 'center' },
  steps: { paddingHorizontal: 20, paddingBottom: 20 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: margin.sm, paddingBottom: 20 },
  tile: { width: '33.3%', alignItems: 'center', gap: 6 },
  disc: { ...flex.center, width: 52, height: 52, borderRadius: 26 },
  line: { height: 1 },
  close: { ...flex.center, minHeight: 52 },
})
