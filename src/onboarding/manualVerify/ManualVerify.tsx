import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { useFlowNavigation } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { requestCameraPermission } from '@/core/util/accountOpening'
import { openAppSettings } from '@/platform/permissions'
import { pickPhotos, takePhoto } from '@/platform/photos'
import { Page, usePageScroll } from '@/ui'
import { closableHeader, stepPage } from '../stepParts'
import { useLeaveWarning } from '../useLeaveWarning'
import { CurrentStep } from './CurrentStep'
import { keepOption } from './duplicates'
import { DocumentAccountSelectionPopUp, DuplicateIDErrorPopUp } from './popUps/duplicatePopUps'
import { ImagePickerMethodPopUp } from './popUps/ImagePickerMethodPopUp'
import { cancelReg, openWizard } from './registration'
import { MANUAL_VERIFY_PAGES, photoOptions } from './tables'
import { useNationalities } from './useNationalities'
import { createWizard, type Wizard } from './wizard'

const addressPhoto = { ...photoOptions, nameOfNameless: () => 'address.jpg' }

/** The registration for a live account. Each opening goes on at the step where the back end's record stands. */
export function ManualVerify() {
  const navigation = useFlowNavigation()
  const [wizard] = useState(() => createWizard(navigation))
  const step = useStore(wizard.store, s => s.step)
  const canStepBack = useStore(wizard.store, s => s.history.length > 0)
  const showWarnPopUp = useLeaveWarning()
  const { scrollRef, scrollToOffset, ...scroll } = usePageScroll()
  useEffect(() => {
    openWizard(wizard.visit())
    return wizard.close
  }, [wizard])
  useNationalities(wizard)
  useEffect(() => {
    if (step !== undefined) scrollToOffset(0, false)
  }, [step, scrollToOffset])
  return (
    <Page
      isScrolling
      scrollRef={scrollRef}
      {...closableHeader(showWarnPopUp)}
      {...(canStepBack && { leftBtnImage: 'BACK', onLeftBtnPress: wizard.goBack })}
      style={stepPage}
    >
      <CurrentStep wizard={wizard} scroll={scroll} />
      <PopUps wizard={wizard} onBack={showWarnPopUp} />
    </Page>
  )
}

function PopUps({ wizard, onBack }: { wizard: Wizard; onBack: () => void }) {
  const visit = wizard.visit()
  const { set, goToStep, leave } = visit
  const { pickerTarget, accRegType, errorPopUp, selectionPopUp, selectedOption } = useStore(wizard.store)
  const user = useAccountStage(s => s.authenticatedUser)

  // A cancelled picker empties the frame.
  const onLibraryBtnClick = async () => set({ addressImage: (await pickPhotos(addressPhoto))[0] })
  async function onCameraBtnClick() {
    if (await requestCameraPermission()) set({ addressImage: await takePhoto(addressPhoto) })
    else openAppSettings()
  }
  function confirmOption() {
    keepOption(visit, selectedOption)
    set({ selectionPopUp: selectionPopUp && { ...selectionPopUp, isShown: false } })
    goToStep(MANUAL_VERIFY_PAGES.DUPLICATED_EMAIL_VERIFY_OTP, { resetHistory: true })
  }
  return (
    <>
      <ImagePickerMethodPopUp
        showAlertPopUp={!!pickerTarget}
        setShowAlertPopUp={() => set({ pickerTarget: undefined })}
        onCameraBtnClick={onCameraBtnClick}
        onLibraryBtnClick={onLibraryBtnClick}
      />
      <DuplicateIDErrorPopUp
        accRegType={accRegType}
        onBack={onBack}
        visible={!!errorPopUp}
        idNo={errorPopUp?.idNo}
        onLeave={() => cancelReg(wizard).then(() => leave())}
      />
      <DocumentAccountSelectionPopUp
        accRegType={accRegType}
        onBack={onBack}
        visible={!!selectionPopUp?.isShown}
        duplicateUser={selectionPopUp?.duplicateUser}
        currentAccountEmail={user?.email}
        currentAccountMobile={user?.phone}
        selectedOption={selectedOption}
        onSelect={option => set({ selectedOption: option })}
        onCancel={() => leave()}
        onConfirm={confirmOption}
      />
    </>
  )
}
