import type { ComponentProps } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { SuccessScreen } from '@/ui'

type Props = Omit<ComponentProps<typeof SuccessScreen>, 'exit' | 'button' | 'onLeave'> & { btnKey: string }

/** Every way out of it leads back to the list of bank accounts and wallets. */
export function BindingSuccess({ btnKey, ...screen }: Props) {
  const { popTo } = useAppNavigation()
  const button = { title: translator.t('common.back'), btnKey, style: { width: '40%', minWidth: 140 } } as const
  return <SuccessScreen {...screen} exit="back" button={button} onLeave={() => popTo(SCREENS.BANK_INFO_LIST)} />
}
