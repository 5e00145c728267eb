/*
 * Offers three ways to reach customer service: hotline, email and online chat. Hotline and email
 * are rows of the same kind, each given its value from the config and the function that opens it,
 * so a row needn't know whether it dials or writes. The chat is a plain button that runs what
 * useCsChat returns.
 */
import { StyleSheet, View } from 'react-native'
import { config } from '@/core/config'
import { flex, margin } from '@/core/palette'
import { textsOf } from '@/i18n'
import type { IconName } from '@/images'
import { dial, writeTo } from '@/platform/links'
import { Button, Card, CustomText, cardPage, Page, type TrackingId, useCsChat, useTrackingIds } from '@/ui'
import { IconDisc } from '../pictures'

const t = textsOf('contactUs')

export function ContactUs() {
  const idOf = useTrackingIds('ContactUs')
  const onPressContactCS = useCsChat()
  return (
    <Page title={t('title')} isContent isScrolling withDividingLine style={cardPage.body}>
      <CustomText bold tone="core" size="xxl" style={styles.heading}>
        {t('header')}
      </CustomText>
      <Contact id={idOf('dial_call')} icon="mobile" label={t('cnHotline')} value={config.CS_HOTLINE} open={dial} />
      <Contact id={idOf('send_email')} icon="mail" label={t('email')} value={config.CS_EMAIL} open={writeTo} />
      <Button id={idOf('contact_cs')} title={t('contactOnlineCS')} onPress={onPressContactCS} style={styles.chat} />
    </Page>
  )
}

/**
 * "open" receives the very text that is shown, so a configured value must be both readable and fit
 * for dialling or writing to.
 */
type Props = { id: TrackingId; icon: IconName; label: string; value: string; open: (value: string) => void }

/**
 * Only the value is the link, not the whole card; hitSlop widens the touch area around its single
 * small line.
 */
const Contact = ({ id, icon, label, value, open }: Props) => (
  <Card style={styles.contact}>
    <IconDisc icon={icon} size={36} />
    <View style={styles.texts}>
      <CustomText tone="core" size="sm">
        {label}
      </CustomText>
      <Button id={id} accessibilityRole="link" hitSlop={12} onPress={() => open(value)} style={styles.link}>
        <CustomText bold tone="link" size="sm">
          {value}
        </CustomText>
      </Button>
    </View>
  </Card>
)

/**
 * The texts wrap, so a long address moves below its label on a narrow screen, and columnGap parts
 * the two only while they share a line.
 */
const styles = StyleSheet.create({
  heading: { marginVertical: margin.xs },
  contact: { ...flex.row, gap: 12 },
  texts: { ...flex.row, flex: 1, flexWrap: 'wrap', columnGap: margin.xs },
  link: { flexShrink: 1, paddingVertical: 2 },
  chat: { marginTop: 36 },
})
