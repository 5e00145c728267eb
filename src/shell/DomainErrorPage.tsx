import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { findBackEnd } from '@/core/api/domain'
import { config } from '@/core/config'
import { errorLog } from '@/core/http/errorLog'
import { ERROR_FILE } from '@/core/http/fileLogger'
import { untilAnswered } from '@/core/http/untilAnswered'
import { colors, fontSize } from '@/core/palette'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { appVersion, device } from '@/platform/device'
import { mailLogs } from '@/platform/mail'
import { Button, CustomText } from '@/ui'
import { StartPage } from './StartPage'

type Props = {
  error: string
  setMt4Domain: (base: string) => void
  setDomainError: (text: string) => void
}

async function contactSupport() {
  const lines = [
    `Timestamp: ${new Date().toISOString()}`,
    `Version: ${appVersion}`,
    `Platform: ${device.system} ${device.systemVersion} (${device.model})`,
    `Locale: ${translator.locale}`,
  ]
  const names = [ERROR_FILE, await errorLog.fileName()]
  await mailLogs('Application Connection Error', lines.join(`\n${' '.repeat(14)}`), names)
}

/** A phone without a mail account can't write the e-mail. */
const tellAddress = () =>
  toast(`${translator.t('alert.unexpectedError2')}\n${translator.t('contactUs.email')} ${config.CS_EMAIL}`)

const idOf = (btnKey: string) => ({ screenName: 'DomainErrorPage', componentName: 'DomainErrorPage', btnKey })

/**
 * Covers the app while it starts. When no back end was found, it says so and offers another try. It goes on looking by
 * itself, too: the line may be back before the user is.
 */
export function DomainErrorPage({ error, setMt4Domain, setDomainError }: Props) {
  const [isLoading, setIsLoading] = useState(false)
  /** A failure changes nothing: another attempt may have been luckier. */
  const look = useCallback(async () => {
    const base = await findBackEnd()
    if (!base) return { kind: 'lost' as const }
    setMt4Domain(`${base}/mt4-gw`)
    setDomainError('')
    return { kind: 'done' as const }
  }, [setMt4Domain, setDomainError])
  const retry = async () => {
    setIsLoading(true)
    await look()
    setIsLoading(false)
  }
  const isLost = !!error
  useEffect(() => {
    // What has got no answer at first is the start's own search.
    if (isLost) return untilAnswered(async isRepeat => (isRepeat ? look() : { kind: 'lost' }))
  }, [isLost, look])
  const button = { isLoading, style: styles.button, textStyle: styles.label }
  return (
    <StartPage>
      {!!error && (
        <View style={styles.block}>
          <CustomText accessibilityRole="alert" style={styles.error}>
            {error}
          </CustomText>
          <Button {...button} title={translator.t('common.retry')} id={idOf('retry')} onPress={retry} />
          <Button
            {...button}
            title={translator.t('common.contactSupport')}
            id={idOf('contactSupport')}
            onPress={() => contactSupport().catch(tellAddress)}
          />
        </View>
      )}
    </StartPage>
  )
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 16 },
  error: { color: colors.white, fontSize: fontSize.lg, textAlign: 'center' },
  button: { width: 'auto', backgroundColor: colors.white, paddingHorizontal: 24 },
  label: { color: colors.primaryColor },
})
