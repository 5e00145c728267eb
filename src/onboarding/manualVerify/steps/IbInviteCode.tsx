/*
 * Takes an invite code, or a skip, and settles the type of the registration. Both ways follow one
 * path under the overlay: verify the code, tell the parent the type, record the code with the
 * application, reload the user, and only then call `onPressNext`. A request that fails ends the
 * path where it is, and the next press starts it from the beginning.
 */
import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { companyTerms } from '@/core/account/openingTerms'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { tokenApi } from '@/core/api/useToken'
import { ACC_REG_TYPE, type AccRegType } from '@/core/applications'
import type { Chain } from '@/core/http/chain'
import { borderRadius } from '@/core/palette'
import { authStore, watchInviteCode } from '@/core/state'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { toast } from '@/core/toast'
import { textsOf } from '@/i18n'
import { InputContainer, TextField, useRunUnderOverlay, useTrackingIds } from '@/ui'
import { NextButton, SkipLink, Step } from '../../stepParts'
import type { Id } from '../wizard'
import { reloadUser } from './reloadUser'

const t = textsOf('register')

type Props = {
  basicAccOpenId?: Id
  setAccRegType: (type: AccRegType) => void
  onMissingApplication: () => void
  onPressNext: (type: AccRegType, inviteCode: string) => unknown
}

/** The invite code decides whether the applicant registers as an introducing broker or as a client. */
export function IbInviteCode({ basicAccOpenId, setAccRegType, onMissingApplication, onPressNext }: Props) {
  const idOf = useTrackingIds('IbInviteCode')
  const run = useRunUnderOverlay()
  const [code, setCode] = useState('')
  // Lets a code that arrives from elsewhere fill the field. What the call returns is the cleanup
  // of the effect, so the arrow must go on returning it.
  useEffect(() => watchInviteCode(setCode), [])

  async function submitInviteCode(chain: Chain, inviteCode: string) {
    // Without an application there is nothing to record a code on, so the parent is told before
    // any request.
    if (!basicAccOpenId) return onMissingApplication()
    const type = await verifyInviteCode(chain, inviteCode)
    if (!type) return
    // Happens before the code is recorded, so the type stays set if recording fails; the next
    // press sets it again.
    setAccRegType(type)
    if (await recordInviteCode(chain, basicAccOpenId, inviteCode)) await onPressNext(type, inviteCode)
  }
  const submit = (inviteCode: string) => run(chain => submitInviteCode(chain, inviteCode))
  const next = () => {
    Keyboard.dismiss()
    // A blank field only prompts. Going on without a code is left to the skip link.
    return code.trim() ? submit(code.trim()) : toast(t('plzInputInviteCode'))
  }
  const skip = () => {
    Keyboard.dismiss()
    return submit('')
  }
  return (
    <Step title={t('plzInputInviteCode')} hint={t('inputInviteCodeHint')}>
      <InputContainer style={{ minHeight: 48, borderRadius }}>
        <TextField
          value={code}
          onChangeText={text => setCode(text.toUpperCase())}
          onSubmitEditing={next}
          placeholder={t('plzInputInviteCode')}
          autoCapitalize="characters"
          autoCorrect={false}
        />
      </InputContainer>
      <NextButton id={idOf('next')} onPress={next} />
      <SkipLink title={t('skipToOpenAccount')} onPress={skip} />
    </Step>
  )
}

/**
 * A falsy result means that the code could not be checked, and the caller stops. A code that was
 * decoded gives a broker only if its commission settings are a list with at least one entry; a
 * missing or empty list gives a client.
 */
async function verifyInviteCode({ ask }: Chain, code: string) {
  if (!code) return ACC_REG_TYPE.CLIENT
  const decoded = await ask(tokenApi.decryptToken, { requestBody: { t: code } })
  const commissions = decoded?.data?.data?.ibCommissionSettings
  return decoded && (Array.isArray(commissions) && commissions.length ? ACC_REG_TYPE.IB : ACC_REG_TYPE.CLIENT)
}

/**
 * True only if the application was patched and the user was reloaded. Both come before the next
 * step, which would otherwise work with the old user.
 */
async function recordInviteCode(chain: Chain, basicAccOpenAppId: Id, inviteCode: string) {
  const terms = inviteCode ? {} : await companyTerms() // which stand in for a code
  if (!terms) return false
  const requestBody = { inviteCode, ...terms }
  if (!(await chain.ask(accountRegisterApi.patchBasicAccOpen, { basicAccOpenAppId, requestBody }))) return false
  // Stored after the reply to the patch, so a code that was not recorded is not kept.
  storeData(ASYNC_STORAGE_KEY.IB_REGISTER_TOKEN, inviteCode)
  const user = await reloadUser(chain)
  // `!= null` skips null and undefined but lets a company id of 0 through.
  if (user?.companyId != null) authStore.getState().setCompanyId(String(user.companyId))
  return !!user
}
