import { systemServiceApi } from '@/core/api/useSystemService'
import { tradingAcApi } from '@/core/api/useTradingAc'
import { type Contact, contactOf } from '@/core/contact'
import type { Chain } from '@/core/http/chain'
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { Page } from '@/ui'
import { ContactForm, EncryptionNote } from '../ContactForm'
import { closableHeader, stepPage } from '../stepParts'
import { useLeaveWarning } from '../useLeaveWarning'

/** Starts an application with the contact that the client lacks, and hands over to the wizard. */
export function EmailOrMobileVerify({ route }: ScreenProps<'EMAIL_OR_MOBILE_VERIFY'>) {
  const { type } = route.params
  const { replace } = useFlowNavigation()
  const showWarnPopUp = useLeaveWarning()
  const submit = async (contact: Contact, chain: Chain) => {
    if (await createAc(contact, chain)) replace(SCREENS.REGISTER_MANUAL_VERIFY)
  }
  return (
    <Page isScrolling {...closableHeader(showWarnPopUp)} style={stepPage}>
      {type === 'email' || type === 'mobile' ? (
        <ContactForm key={type} initial={contactOf(type)} onSubmit={submit} componentName="EmailOrMobileVerify" />
      ) : (
        <EncryptionNote />
      )}
    </Page>
  )
}

const tell = (message?: string) => toast(message || translator.t('alert.unexpectedError2'))

async function createAc(contact: Contact, { ask }: Chain) {
  const { clientInfo, aeCode, accGroup, accCommission } = accountStageStore.getState()
  if (!clientInfo?.id || !aeCode || !accGroup || !accCommission) return tell()
  const region = await ask(systemServiceApi.getAccountRegionWithIpAddress, { failAction: tell })
  if (!region) return
  if (!region.data) return tell()
  const contacts =
    contact.type === 'email'
      ? { email: contact.email, countryMobileNo: clientInfo.mobileNoArea, mobileNo: clientInfo.mobileNo }
      : { email: clientInfo.email ?? '', countryMobileNo: contact.areaCode, mobileNo: contact.mobile }
  const requestBody = {
    clientUserId: String(clientInfo.id),
    region: region.data,
    personalInfo: { ...contacts, initial: '', nameEng: '-', nameChi: '-', nationality: '', id: '' },
    ...{ aeCode, accGroup, accCommission, autoApprove: true },
  }
  if (!(await ask(tradingAcApi.createAcApplication, { requestBody }))) return
  const stage = await ask(tradingAcApi.getApplicationStage, {})
  if (stage) accountStageStore.getState().setAccountStage(stage.data)
  return !!stage
}
