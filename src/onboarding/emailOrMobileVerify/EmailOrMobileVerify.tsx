/*
 * Turns a typed contact into an account application. The form calls `submit`, `createAc` joins the
 * contact with the stored client and the opening terms, sends the application and reads its stage
 * into the store, and then the wizard replaces this page. The stage has to be stored before the
 * wizard opens. Steps that fail give a falsy result, which leaves the form where it is.
 */
import { openingTerms, tellOpeningFailure } from '@/core/account/openingTerms'
import { tradingAcApi } from '@/core/api/useTradingAc'
import { type Contact, contactOf } from '@/core/contact'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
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
  // The `key` remounts the form when the type changes, since it reads its initial contact once.
  // With another type there is nothing to ask, and the note stands alone.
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

async function createAc(contact: Contact, chain: Chain) {
  const { clientInfo } = accountStageStore.getState()
  if (!clientInfo?.id) return tellOpeningFailure()
  const terms = await openingTerms(chain)
  if (!terms) return
  // The contact that wasn't asked for comes from the stored client. For a typed number, a missing
  // address goes out as an empty string.
  const contacts =
    contact.type === 'email'
      ? { email: contact.email, countryMobileNo: clientInfo.mobileNoArea, mobileNo: clientInfo.mobileNo }
      : { email: clientInfo.email ?? '', countryMobileNo: contact.areaCode, mobileNo: contact.mobile }
  const requestBody = {
    clientUserId: String(clientInfo.id),
    personalInfo: { ...contacts, initial: '', nameEng: '-', nameChi: '-', nationality: '', id: '' },
    ...terms,
    autoApprove: true,
  }
  const readStage = () => chain.tell(tradingAcApi.getApplicationStage, {})
  // A creation whose answer is lost may still have succeeded, so `find` looks for the application
  // before another one is made.
  const made = await once<unknown>({
    chain,
    key: 'application by contact',
    send: quiet => chain.tell(tradingAcApi.createAcApplication, { requestBody, ...quiet }),
    async find() {
      const stage = await readStage()
      // A null id becomes `undefined`, which says that the search worked and found no application.
      // A failed read is passed on as it is, so it can't be taken for that.
      return stage.kind === 'done' ? { kind: 'done', data: stage.data.accountOpeningApplicationId ?? undefined } : stage
    },
    existsCodes: ['AS-300', 'AS-301'],
  })
  // Read afresh after the creation, as the reply to the creation isn't used for the stage. If this
  // read fails the result is false and the page stays, although the application exists.
  const stage = made && (await readStage())
  if (stage?.kind !== 'done') return false
  accountStageStore.getState().setAccountStage(stage.data)
  return true
}
