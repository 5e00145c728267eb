/*
 * Shows a sheet that sends a user who has no funding account to the list of banks. Whether it is
 * open is the parent's state: closing and going on both report through `setShowPopup(false)`, and
 * the sheet keeps nothing itself.
 */
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useSystem } from '@/core/state'
import { textsOf } from '@/i18n'
import { BottomSheet, Button, CustomText, useTrackingIds } from '@/ui'
import { BankCardPicture } from '../pictures'

const t = textsOf('profile')

type Props = { showPopup: boolean; setShowPopup: (isShown: boolean) => void }

/** Tells that money needs a bank account or a wallet first, and leads there. */
export function BindWalletPopUp({ showPopup, setShowPopup }: Props) {
  // The hook stands in the condition, not behind it, so it runs on each render as hooks must.
  const title = t(useSystem(s => s.crypto) ? 'bindWalletTitle1' : 'bindWalletTitle2')
  const { navigate } = useAppNavigation()
  const idOf = useTrackingIds('BindWalletPopUp')
  const close = () => setShowPopup(false)
  // Closes first: the parent's flag would otherwise still be true when the user comes back from
  // the list.
  const bind = () => {
    close()
    navigate(SCREENS.BANK_INFO_LIST)
  }
  // `title` is left empty because the body draws the heading itself, under the picture; the same
  // words go in as `label`.
  return (
    <BottomSheet open={showPopup} onClose={close} title="" label={title} cancelId={idOf('cancel')} isFixed>
      <View style={styles.body}>
        <BankCardPicture mark="plus" size={120} />
        <CustomText bold tone="core" size="lg" style={styles.centred}>
          {title}
        </CustomText>
        <CustomText tone="light" size="sm" style={styles.centred}>
          {t('bindWalletDesc')}
        </CustomText>
        <Button id={idOf('bind_card')} onPress={bind} style={styles.bind}>
          <CustomText bold tone="brand" size="md" style={styles.centred}>
            {t('goAndBind')}
          </CustomText>
        </Button>
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 12, paddingHorizontal: 24, paddingBottom: margin.sm },
  centred: { textAlign: 'center' },
  bind: { alignSelf: 'stretch', padding: margin.sm },
})
