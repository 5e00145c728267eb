/*
 * Maps the step in the wizard's store to its component and connects the component's callbacks to
 * what comes next. Simple moves go straight to `goToStep`; those that depend on the back end are
 * left to functions from `registration` and `confirmation`, which get the current visit. What a
 * step collects is written to the store, from where a later step takes it as props. The component
 * keeps no state of its own.
 */
import { useStore } from 'zustand'
import type { FormScroll } from '@/ui'
import { confirmPersonalInfo, handleDuplicateUserConfirm, takeUpload } from './confirmation'
import {
  buildDefaultOtpData,
  lackingContact,
  lookForDocuments,
  proceedAfterIbSteps,
  proceedAfterInviteCode,
  resumeOrCreate,
} from './registration'
import { AccRegEmailOrMobileVerify, AccRegOtpPage } from './steps/contactSteps'
import { Disclaimer } from './steps/Disclaimer'
import { DocumentAddress } from './steps/DocumentAddress'
import { DocumentAddressConfirm } from './steps/DocumentAddressConfirm'
import { DocumentDetail } from './steps/DocumentDetail'
import { DocumentEditInfo } from './steps/DocumentEditInfo'
import { DuplicatedUserEmailOtpPage, DuplicatedUserMobileOtpPage } from './steps/duplicateSteps'
import { IbInviteCode } from './steps/IbInviteCode'
import { IbCommission, IbComplete, IbTnc } from './steps/ibSteps'
import { VerifyType } from './steps/VerifyType'
import { addressOptionalCountries, MANUAL_VERIFY_PAGES as PAGES, type WizardStep } from './tables'
import type { Wizard } from './wizard'

/**
 * Passed with the moves to the document details and to the second code of the old account, so that
 * the history starts anew there.
 */
const reset = { resetHistory: true }

type Props = { wizard: Wizard; scroll: FormScroll }

/** Shows the wizard's step and says what follows it. A step's overlay stays on until what follows has ended. */
export function CurrentStep({ wizard, scroll }: Props) {
  // Subscribes to the whole store, so a change to any field renders the step again. Until a
  // registration exists its id counts as 0.
  const {
    step,
    visitNo,
    accRegId = 0,
    personalInfo,
    nationalityList,
    documentCountry,
    ...state
  } = useStore(wizard.store)
  // Before a contact has been entered, the data is built from the contact that the user lacks.
  const otpData = state.otpData ?? buildDefaultOtpData(lackingContact())
  const other = state.selectionPopUp?.duplicateUser
  // Callbacks keep the visit of the render they were made in. A reply that arrives late is thus
  // handled under the visit that asked for it, not under the one now showing.
  const visit = wizard.visit(visitNo)
  const { set, goToStep, openQuestionnaire } = visit
  // Gives a handler instead of moving at once, so it can be passed as a prop. Arguments of the
  // callback are dropped.
  const to = (next: WizardStep, options?: typeof reset) => () => goToStep(next, options)

  switch (step) {
    case PAGES.VERIFY_MOBILE_OR_EMAIL:
      return (
        <AccRegEmailOrMobileVerify
          data={otpData}
          onPressNext={entered => {
            set({ otpData: entered })
            goToStep(PAGES.VERIFY_OTP)
          }}
        />
      )
    // An accepted code doesn't fix the next step: `resumeOrCreate` works out where the
    // registration goes on.
    case PAGES.VERIFY_OTP:
      return <AccRegOtpPage otpData={otpData} onPressNext={() => resumeOrCreate(visit)} />
    case PAGES.IB_INVITE_CODE:
      return (
        <IbInviteCode
          basicAccOpenId={state.basicAccOpenId}
          setAccRegType={accRegType => set({ accRegType })}
          onMissingApplication={visit.failedHandler}
          onPressNext={(type, inviteCode) => proceedAfterInviteCode(visit, type, inviteCode)}
        />
      )
    case PAGES.DISCLAIMER:
      return <Disclaimer onPressNext={to(PAGES.VERIFY_TYPE)} />
    // An upload that is answered goes to `takeUpload`. When its answer is lost, `lookForDocuments`
    // finds out whether the document has arrived after all.
    case PAGES.VERIFY_TYPE:
      return (
        <VerifyType
          accRegId={accRegId}
          nationalityList={nationalityList}
          nationality={documentCountry}
          setNationality={country => set({ documentCountry: country })}
          onUploaded={reply => takeUpload(visit, reply)}
          onLost={() => lookForDocuments(visit)}
          onPressNext={to(PAGES.DOC_DETAIL, reset)}
        />
      )
    case PAGES.DOC_DETAIL:
      return (
        <DocumentDetail
          personalInfo={personalInfo}
          nationalityList={nationalityList}
          onEdit={to(PAGES.DOC_EDIT)}
          onPressNext={() => confirmPersonalInfo(visit)}
        />
      )
    case PAGES.DOC_EDIT:
      return (
        <DocumentEditInfo
          idDocumentVerifyResult={state.verifyResult}
          personalInfo={personalInfo}
          nationalityList={nationalityList}
          scroll={scroll}
          onConfirm={edited => {
            // Stored before the move, because the details read `personalInfo` from the store and
            // would otherwise show the old values.
            set({ personalInfo: edited })
            goToStep(PAGES.DOC_DETAIL, reset)
          }}
        />
      )
    case PAGES.IB_COMMISSION:
      return <IbCommission accRegId={accRegId} accRegType={state.accRegType} onPressNext={to(PAGES.IB_TNC)} />
    case PAGES.IB_TNC:
      return <IbTnc onPressNext={to(PAGES.IB_COMPLETE)} />
    case PAGES.IB_COMPLETE:
      return (
        <IbComplete
          accRegId={accRegId}
          onPressNext={(isSubmitted, id) => proceedAfterIbSteps(visit, isSubmitted, id)}
        />
      )
    // `onSkip` is given for countries in `addressOptionalCountries` and leads to the questionnaire
    // without a proof. For other countries it is undefined.
    case PAGES.DOC_ADDRESS:
      return (
        <DocumentAddress
          accRegId={accRegId}
          addressImage={state.addressImage}
          setShowImagePickerMethodPopUp={pickerTarget => set({ pickerTarget })}
          onPressNext={addressResult => {
            set({ addressResult })
            goToStep(PAGES.ADDRESS_EDIT)
          }}
          onSkip={addressOptionalCountries.includes(documentCountry) ? openQuestionnaire : undefined}
        />
      )
    case PAGES.ADDRESS_EDIT:
      return (
        <DocumentAddressConfirm
          accRegId={accRegId}
          nationalityList={nationalityList}
          addressResult={state.addressResult}
          scroll={scroll}
          onConfirm={openQuestionnaire}
        />
      )
    case PAGES.DUPLICATED_EMAIL_VERIFY_OTP:
      return (
        <DuplicatedUserEmailOtpPage
          contact={other?.duplicateUserEmail ?? ''}
          otpData={{ appRef: accRegId, isSendToDuplicateUser: true, otpType: 'EMAIL' }}
          onPressNext={to(PAGES.DUPLICATED_MOBILE_VERIFY_OTP, reset)}
        />
      )
    // Second of two codes for the old account; the choice is confirmed after it. The contact reads
    // like '+852-51234567', with missing parts left empty.
    case PAGES.DUPLICATED_MOBILE_VERIFY_OTP:
      return (
        <DuplicatedUserMobileOtpPage
          contact={`+${other?.duplicateUserMobileNoArea ?? ''}-${other?.duplicateUserMobileNo ?? ''}`}
          otpData={{ appRef: accRegId, isSendToDuplicateUser: true, otpType: 'MOBILE' }}
          onPressNext={() => handleDuplicateUserConfirm(visit)}
        />
      )
    default:
      return null
  }
}
