/*
 * Collects a search for client applications and passes it on by navigation. The shared form
 * supplies the search, the chips hold a set of statuses here, and both are merged into the route
 * params when the form calls back.
 */
import { useState } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { Chips, FormField } from '@/ui'
import { ProgressForm } from '../progress/ProgressForm'

/** In the order in which an application passes them. */
const statuses = ['0', '1', '6', '4', '2', '3'] as const

/** Searches the applications of clients. */
export function ClientAcOpenProgress() {
  const { t } = translator
  const { navigate } = useAppNavigation()
  const [selectedStatus, setSelectedStatus] = useState<string[]>([])
  // A press toggles. With "1" and "6" chosen, pressing "1" leaves "6", and pressing it again puts
  // it last, so the search carries "6;1"; without a choice it carries an empty string.
  const onStatusSelected = (status: string) =>
    setSelectedStatus(old => (old.includes(status) ? old.filter(other => other !== status) : [...old, status]))
  return (
    <ProgressForm
      texts="clientAcOpenProgress"
      startLabel={t('ibSearching.startDate')}
      onSearch={search =>
        navigate(SCREENS.CLIENT_AC_OPEN_PROGRESS_RESULT, { ...search, status: selectedStatus.join(';') })
      }
    >
      <FormField caption={t('clientAcOpenProgress.status')}>
        <Chips
          layout="grid"
          look="framed"
          data={statuses.map(value => ({ title: t(`clientAcOpenProgressResult.statuses.${value}`), value }))}
          value={selectedStatus}
          onPress={onStatusSelected}
          chipStyle={{ minHeight: 40 }}
        />
      </FormField>
    </ProgressForm>
  )
}
