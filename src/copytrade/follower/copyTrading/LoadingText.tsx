import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { textsOf } from '@/i18n'
import { CustomText, Spinner } from '@/ui'

const t = textsOf('copyTrading.index')
const DOT_MS = 500

export function LoadingText() {
  const [dots, setDots] = useState('')
  useEffect(() => {
    const timer = setInterval(() => setDots(old => (old === '...' ? '' : `${old}.`)), DOT_MS)
    return () => clearInterval(timer)
  }, [])
  return (
    <View style={styles.whole}>
      <Spinner size="large" aria-label={t('loading1')} />
      <CustomText tone="light" size="sm" style={styles.text}>
        {t('loading1') + dots}
        {/* The dots to come keep their place, so that the line stands still. */}
        <CustomText style={styles.unseen}>{'...'.slice(dots.length)}</CustomText>
        {t('loading2')}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  whole: { alignItems: 'center', gap: 12, paddingVertical: 24 },
  text: { textAlign: 'center' },
  unseen: { color: colors.transparent },
})
