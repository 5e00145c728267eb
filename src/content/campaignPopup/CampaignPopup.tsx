import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { CampaignPopup as Campaign } from '@/core/api/contentRecords'
import { backEndUrl } from '@/core/http/base'
import { colors } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { RemoteImage } from '@/platform/RemoteImage'
import { Button, CustomText, Layer, SlideIn, useWidth } from '@/ui'
import { dismissForGood } from './campaign'
import { pictureBox } from './pictureBox'

type Props = { showPopup: boolean; setShowPopup: (isShown: boolean) => void; data?: Campaign }

/** The broker's campaign over the tabs. Only its two buttons close it. */
export function CampaignPopup({ showPopup, setShowPopup, data }: Props) {
  if (!showPopup || !data?.image) return null
  const close = () => setShowPopup(false)
  const closeForGood = () => dismissForGood(data).then(close)
  return (
    <Layer>
      <Poster key={data.image} uri={backEndUrl(data.image)} onClose={close} onCloseForGood={closeForGood} />
    </Layer>
  )
}

function Poster({ uri, onClose, onCloseForGood }: { uri: string; onClose: () => void; onCloseForGood: () => unknown }) {
  const { height } = useWindowDimensions()
  const { width, onLayout } = useWidth() // on a large screen the app is narrower than the window
  const [size, setSize] = useState<{ width: number; height: number }>()
  const label = translator.t('homePage.quickAccess.activityCenter')
  return (
    <View role="dialog" aria-modal aria-label={label} style={StyleSheet.absoluteFill} onLayout={onLayout}>
      <SlideIn>
        <View style={styles.content}>
          <Button accessibilityLabel={translator.t('common.leave')} onPress={onClose} style={styles.close}>
            <View style={styles.ring}>
              <Icon name="cross" size={18} color={colors.white} />
            </View>
          </Button>
          <RemoteImage
            uri={uri}
            fit="contain"
            label={label}
            onSize={setSize}
            style={[styles.picture, pictureBox({ width, height }, size)]}
          />
          <Button onPress={onCloseForGood} style={styles.never}>
            <CustomText tone="white" size="sm" style={styles.underlined}>
              {translator.t('common.notShowAgain')}
            </CustomText>
          </Button>
        </View>
      </SlideIn>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 4 },
  close: { width: 40, height: 40, alignSelf: 'flex-end', alignItems: 'center', justifyContent: 'center' },
  ring: { padding: 5, borderWidth: 1.5, borderColor: colors.white, borderRadius: 20 },
  picture: { borderRadius: 24 },
  never: { marginTop: 6, paddingHorizontal: 16, paddingVertical: 8, borderRadius: 18, backgroundColor: colors.header },
  underlined: { textDecorationLine: 'underline' },
})
