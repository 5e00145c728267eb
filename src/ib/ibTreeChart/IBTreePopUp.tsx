/*
 * Shows the contact facts of one IB in a bottom sheet that opens as soon as it is mounted. Closing
 * takes two steps: `close` turns `isOpen` off, and `onClosed` then calls `onDismiss`, with which
 * the parent drops the info and unmounts the sheet. Missing and empty facts show as a dash, so an
 * empty `info` is fine.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import type { IbContactInfo } from '@/core/api/records'
import { textsOf } from '@/i18n'
import { BottomSheet, Card, CustomText } from '@/ui'

const t = textsOf('ibTreeChart')

/** How a sub-IB can be reached. */
export function IBTreePopUp({ info, onDismiss }: { info: IbContactInfo; onDismiss: () => void }) {
  const [isOpen, setOpen] = useState(true)
  const close = () => setOpen(false)
  return (
    <BottomSheet isFixed open={isOpen} onClose={close} onClosed={onDismiss} title="" label={t('ibAc')}>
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
  title: { paddingHorizontal: 16 },
  facts: { padding: 16, paddingBottom: 28 },
})
