import { useState } from 'react'
import { StyleSheet } from 'react-native'
import type { IbContactInfo } from '@/core/api/types'
import { textsOf, translator } from '@/i18n'
import { BottomSheet, Button, Card, CustomText } from '@/ui'

const t = textsOf('ibTreeChart')

/** How a sub-IB can be reached. */
export function IBTreePopUp({ info, onDismiss }: { info: IbContactInfo; onDismiss: () => void }) {
  const [isOpen, setOpen] = useState(true)
  const close = () => setOpen(false)
  return (
    <BottomSheet isFixed open={isOpen} onClose={close} onClosed={onDismiss} label={t('ibAc')}>
      <Button onPress={close} style={styles.cancel}>
        <CustomText tone="light" size="sm">
          {translator.t('common.cancel')}
        </CustomText>
      </Button>
      <CustomText bold isMontserrat tone="core" size="xxl" style={styles.title}>
        {info.aeCode || '-'}
      </CustomText>
      <Card
        style={styles.facts}
        facts={[
          [t('ibAc'), info.aeCode || '-'],
          [t('ibName'), info.name || '-'],
          [t('email'), info.email || '-'],
          [t('mobile'), info.mobileNo || '-'],
          [t('address'), info.addrResidential || '-'],
        ]}
      />
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  cancel: { alignSelf: 'flex-end', paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8 },
  title: { paddingHorizontal: 16 },
  facts: { padding: 16, paddingBottom: 28 },
})
