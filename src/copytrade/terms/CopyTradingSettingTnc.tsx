/*
 * Shows the terms of copy trading in a dialog and reports their acceptance. The text is taken
 * apart by `formatContent`, and each block is drawn in the style of its kind. The parent owns the
 * open state: closing merely calls `setShowTnc(false)`, and the dialog stays until `showTnc`
 * changes.
 */
import { StyleSheet, View } from 'react-native'
import { textsOf } from '@/i18n'
import { Button, CustomText, Dialog, useRouteName } from '@/ui'
import { formatContent } from './formatContent'

const t = textsOf('copyTrading.setting')

type Props = {
  showTnc: boolean
  setShowTnc: (isShown: boolean) => void
  onAccept: () => void
  title?: string
  content?: string
}

/** The terms of copy trading. A press beside them closes them unaccepted; the back key does nothing. */
export function CopyTradingSettingTnc({
  showTnc,
  setShowTnc,
  onAccept,
  title = t('tnc'),
  content = t('tncContent'),
}: Props) {
  const screenName = useRouteName()
  const close = () => setShowTnc(false)
  // `onAccept` runs first, so if it throws, the dialog stays open.
  const accept = () => {
    onAccept()
    close()
  }
  const footer = (
    <Button
      id={{ screenName, componentName: 'CopyTradingSettingTnc', btnKey: 'accept_tnc' }}
      title={t('iAccept') + t('tnc2')}
      textStyle={styles.accept}
      onPress={accept}
    />
  )
  return (
    <Dialog open={showTnc} fadesIn title={title} maxWidth={560} footer={footer} onPressBeside={close}>
      <FormattedTncContent content={content} />
    </Dialog>
  )
}

/**
 * The blocks have no id and are made anew at each render, so their position serves as key.
 */
export function FormattedTncContent({ content }: { content: string }) {
  return (
    // It takes the focus, so that the arrow keys scroll it.
    <View tabIndex={0} style={styles.text}>
      {formatContent(content).map(({ kind, text }, i) => (
        <CustomText
          key={i}
          bold={kind === 'header'}
          tone="core"
          size={kind === 'header' ? 'lg' : 'xs'}
          style={styles[kind]}
        >
          {text}
        </CustomText>
      ))}
    </View>
  )
}

/**
 * `header`, `point` and `paragraph` are looked up by a block's kind, so a new kind needs an entry
 * here, even an empty one.
 */
const styles = StyleSheet.create({
  accept: { fontSize: 16, paddingHorizontal: 8 },
  text: { outlineStyle: 'solid', outlineWidth: 0 },
  header: { marginVertical: 15 },
  point: { marginVertical: 8 },
  paragraph: {},
})
