/*
 * Shows an invitation code with buttons to copy and share it, and puts the two sheets and the QR
 * dialog over the page. Three independent flags decide which of these is mounted, and each is
 * cleared through `onDismiss`, so the next press mounts a new one that starts open. The size of
 * the code follows from the measured width of its text. Without a link the QR button isn't drawn,
 * while the code and the share button stay.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { borderRadius, colors, flex, fontSize } from '@/core/palette'
import { labelled, textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import { InvitationPicture } from '@/images/ibPictures'
import { Button, Card, CustomText, Page, useAppTheme, useWidth } from '@/ui'
import { LinkQrCode } from './LinkQrCode'
import { IBLinkHowToUseInviteCodePopup, ShareIbOrClientLinkPopup } from './sheets'
import { copyWithToast, type Invitation } from './useShareIBAndClientLink'

const t = textsOf('ibAndClientLinkShare')

/** Of a capital of the code, in font sizes, with some room to spare. */
const SIGN_WIDTH = 0.8

/** A new invitation, of a sub-IB or a client: its code, and the ways to send it. */
export function LinkSuccess({ isIbLink, code = '', link = '' }: Pick<Invitation, 'isIbLink'> & Partial<Invitation>) {
  const { isDark, appTheme } = useAppTheme()
  // Goes back to false in the sheet's `onDismiss`, which follows its closing. Cleared any earlier,
  // it would unmount the sheet before that is done.
  const [isSharing, setSharing] = useState(false)
  const [isExplaining, setExplaining] = useState(false)
  // Only the QR button sets this, and it is drawn just when there is a link, so the dialog opens
  // with something to encode.
  const [isShowingQr, setShowingQr] = useState(false)
  const title = t(isIbLink ? 'ibTitle' : 'clientTitle')
  // There is no width before the first layout, and `fitting` is then the largest size. The
  // measured text gets its width from the row (`flex: 1`, `minWidth: 0`) and not from its letters,
  // so a new font size doesn't set off another measurement with another result.
  const { width, onLayout } = useWidth()
  // People read the code out and type it: it gets smaller before it breaks.
  const fitting = width ? Math.floor(width / (code.length * SIGN_WIDTH)) : fontSize.xxl
  // Held between the two sizes of the palette. A width of 160 and a code of 10 signs give 160 /
  // (10 × 0.8) = 20 before the limits apply. An empty code divides by 0, which gives Infinity and
  // therefore the largest size.
  const codeSize = Math.max(fontSize.sm, Math.min(fontSize.xxl, fitting))
  return (
    <Page isContent isScrolling>
      <View style={styles.page}>
        <InvitationPicture isDark={isDark} />
        <CustomText bold accessibilityRole="header" tone="core" size="lg" style={styles.centred}>
          {title}
        </CustomText>
        <Card style={styles.card}>
          <View style={styles.row}>
            <Icon name="mobile" color={colors.ibModeBtnPrimaryColor} />
            <CustomText tone="core" size="sm" style={styles.fills}>
              {t('option1Desc')}
            </CustomText>
            {!!link && (
              <Button
                accessibilityLabel={translator.t('message.myQRcode')}
                onPress={() => setShowingQr(true)}
                style={styles.qr}
              >
                <Icon name="qr" size={26} isDark={isDark} />
              </Button>
            )}
          </View>
          <View style={[styles.box, { borderColor: appTheme.separator.backgroundColor }]}>
            <CustomText
              selectable
              bold
              isMontserrat
              testID="invitation-code"
              tone="core"
              size="xxl"
              onLayout={onLayout}
              style={[styles.fills, styles.centred, { fontSize: codeSize }]}
            >
              {code}
            </CustomText>
            <Button
              accessibilityLabel={labelled(t('sendInvitation'), code)}
              onPress={() => copyWithToast(code)}
              style={styles.copy}
            >
              <Icon name="copy" size={22} isDark={isDark} />
            </Button>
          </View>
          <Button title={t('sendInvitation')} textStyle={styles.send} onPress={() => setSharing(true)} />
          <Button onPress={() => setExplaining(true)} hitSlop={10}>
            <CustomText tone="link" size="sm" style={styles.centred}>
              {t('copyIbCodeHint')}
            </CustomText>
          </Button>
        </Card>
      </View>
      {isSharing && <ShareIbOrClientLinkPopup {...{ isIbLink, code, link }} onDismiss={() => setSharing(false)} />}
      {isShowingQr && <LinkQrCode title={title} link={link} onDismiss={() => setShowingQr(false)} />}
      {isExplaining && <IBLinkHowToUseInviteCodePopup onDismiss={() => setExplaining(false)} />}
    </Page>
  )
}

/**
 * `qr` can be pressed over a height of 44, yet its margins of -8 make it count as 28 in the row.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 16, padding: 16 },
  card: { alignSelf: 'stretch' },
  row: { ...flex.row, gap: 8 },
  fills: { flex: 1, minWidth: 0 },
  centred: { textAlign: 'center' },
  box: { ...flex.row, minHeight: 60, paddingLeft: 12, paddingVertical: 8, borderWidth: 1, borderRadius },
  qr: { ...flex.center, width: 44, height: 44, marginVertical: -8 },
  copy: { ...flex.center, width: 44, height: 44 },
  send: { paddingHorizontal: 8, fontSize: 16 },
})
