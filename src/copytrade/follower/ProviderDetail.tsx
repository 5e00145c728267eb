import { LinearGradient } from 'expo-linear-gradient'
import { useRef, useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import type { ProviderRating } from '@/core/api/useCopyTrade'
import { useCopyTrading } from '@/core/state'
import { translator } from '@/i18n'
import { Button, Card, CustomText, useAppTheme, useRouteName } from '@/ui'
import { ProviderAvatar } from '../ProviderAvatar'
import { CopyButton } from './CopyButton'

type Props = { provider: ProviderRating; avatarPath?: string; iconOnly?: boolean }

/** A provider's picture and name and, unless `iconOnly`, its copy button and its own words. */
export function ProviderDetail({ provider, avatarPath, iconOnly }: Props) {
  const isProvider = useCopyTrading(s => !!s.adminProvider)
  const summary = provider.additional?.summary
  return (
    <Card>
      <View style={styles.row}>
        <ProviderAvatar path={avatarPath} size={41} />
        <CustomText bold tone="core" size="md" style={styles.name}>
          {provider.accountName}
        </CustomText>
        {!iconOnly && !isProvider && (
          <CopyButton
            provider={provider}
            componentName="ProviderDetail"
            btnKey="click_provider"
            customField={{ customField1: String(provider.profileId) }}
            style={styles.copy}
            textStyle={styles.copyText}
          />
        )}
      </View>
      {!iconOnly && !!summary && <Summary text={summary} />}
    </Card>
  )
}

const LINE = 18
const MOST_LINES = 5
const MOST_SIGNS = 250

function Summary({ text }: { text: string }) {
  const { isDark, appTheme } = useAppTheme()
  const screenName = useRouteName()
  const [isCollapsed, setCollapsed] = useState(text.length > MOST_SIGNS)
  const isDecided = useRef(isCollapsed)
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    if (isDecided.current) return
    isDecided.current = true
    setCollapsed(Math.floor(nativeEvent.layout.height / LINE) >= MOST_LINES)
  }
  return (
    <>
      <View style={[styles.line, appTheme.separator]} />
      <View>
        <View testID="summary" onLayout={measure} style={isCollapsed && styles.collapsed}>
          <CustomText tone="core" size="xs">
            {text}
          </CustomText>
          {isCollapsed && <LinearGradient colors={isDark ? fades.dark : fades.light} style={styles.fade} />}
        </View>
        {isCollapsed && (
          <Button
            id={{ screenName, componentName: 'ProviderDetail', btnKey: 'show_more_btn' }}
            onPress={() => setCollapsed(false)}
            hitSlop={8}
            style={styles.more}
          >
            <CustomText tone="link" size="xs">
              {translator.t('copyTrading.signalProviderDetail.showMore')}
            </CustomText>
          </Button>
        )}
      </View>
    </>
  )
}

/** Into the card's ground. */
const fades = { light: ['#FFFFFF00', '#FFFFFF'], dark: ['#2C2C2C00', '#2C2C2C'] } as const

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, minWidth: 0 }, // a long word breaks rather than push the button out
  copy: { width: 'auto', minWidth: 72, paddingHorizontal: 12 },
  copyText: { fontSize: 14, paddingVertical: 5 },
  line: { height: 1 },
  collapsed: { height: MOST_LINES * LINE, overflow: 'hidden' },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 13 },
  more: { alignSelf: 'center', paddingTop: 8 },
})
