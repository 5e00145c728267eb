import { SCREENS, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { Page, SuccessMessage } from '@/ui'
import { FormPicture } from '../pictures'

const { t } = translator

/** The application for a further account has been sent. The system's back key leads to its form, as usual. */
export function SwitchTradeAccountStep3() {
  const { navigate } = useAppNavigation()
  const leave = () => navigate(SCREENS.MAIN)
  return (
    <Page
      title={t('switchTradeAccountStep2.title')}
      isScrolling
      withDividingLine
      onLeftBtnPress={leave}
      rightBtnImage={null}
    >
      <SuccessMessage
        componentName="SwitchTradeAccountStep3"
        picture={<FormPicture mark="tick" />}
        heading={t('switchTradeAccountStep3.approved')}
        description={t('switchTradeAccountStep3.hint')}
        button={{ title: t('switchTradeAccountStep2.confirm'), btnKey: 'confirm' }}
        onLeave={leave}
      />
    </Page>
  )
}
