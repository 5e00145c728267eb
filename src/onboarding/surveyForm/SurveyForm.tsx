/*
 * Shows the account choice, the back end's questions and the terms on one page, and sends them
 * when the applicant goes on. A single model from useSurveyForm holds the form, its warnings and
 * what is on offer; the sections get it spread into their props and write changes back through its
 * setters. A press on the button validates that model first. A valid form goes out through
 * useSubmission, which reads the same model, while a faulty one gets its warnings shown and the
 * page scrolled.
 */
import { StyleSheet, View } from 'react-native'
import { ACC_REG_TYPE } from '@/core/applications'
import { margin } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { FieldMessage, Page, usePageScroll, useTrackingIds } from '@/ui'
import { Consent } from '../Consent'
import { closableHeader, NextButton } from '../stepParts'
import { useLeaveWarning } from '../useLeaveWarning'
import { type AccountField, AccountInformation, accountFields } from './AccountInformation'
import { ComissionSetting } from './ComissionSetting'
import { TradingExperience } from './TradingExperience'
import { useSubmission } from './useSubmission'
import { type SurveyModel, useSurveyForm } from './useSurveyForm'

const t = textsOf('surveyForm')

export function SurveyForm({ route }: ScreenProps<'SURVEY_FORM'>) {
  const { accRegId = 0, accRegType } = route.params
  const idOf = useTrackingIds('SurveyForm')
  const showWarnPopUp = useLeaveWarning()
  const model = useSurveyForm(accRegId, accRegType)
  const { uploadApplication, isSubmitting } = useSubmission(accRegId, model)
  // A place is known by an account field's name or a question's numeric publish id, so ids are
  // turned into numbers both where a place is registered and where it is scrolled to.
  const { scrollRef, placeRef, scrollToPlace } = usePageScroll<number | AccountField>()

  function next() {
    // The warnings are taken from the result, because those just put into the model's state arrive
    // only with the next render.
    const { isValid, warningMsg } = model.isSurveyFormValid(true)
    if (isValid) return uploadApplication()
    // Account fields come before questions, in the order of accountFields. Among questions the
    // lowest publish id is taken: with faults in 12 and 7 the page goes to 7.
    const field = accountFields.find(name => warningMsg[name])
    const questions = Object.keys(warningMsg.questionnaireAnswers).map(Number)
    if (field) scrollToPlace(field)
    else if (questions.length) scrollToPlace(Math.min(...questions))
  }

  return (
    <Page
      isScrolling
      isContent
      withDividingLine
      title={t('understandingInvestors')}
      scrollRef={scrollRef}
      {...closableHeader(showWarnPopUp)}
    >
      <View style={styles.body}>
        <AccountInformation {...model} placeRef={placeRef} />
        <TradingExperience {...model} questionRef={id => placeRef(Number(id))} />
        {accRegType === ACC_REG_TYPE.CLIENT && !!model.inviteCode && (
          <ComissionSetting aeCode={model.aeCode} accCommission={model.accCommission} />
        )}
        <Terms {...model} />
        <NextButton id={idOf('next')} isLoading={isSubmitting || model.isLoading} onPress={next} />
      </View>
    </Page>
  )
}

function Terms({ acInformation, setAcInformation, acInformationWarningMsg: warnings }: SurveyModel) {
  const { navigate } = useAppNavigation()
  // The tag tells the instructions screen which of the three links was pressed.
  const link = (text: string, tag: number) => ({ text, onPress: () => navigate(SCREENS.OPEN_AC_INSTRUCTIONS, { tag }) })
  return (
    <View style={styles.terms}>
      <Consent
        id="i_agree"
        value={acInformation.tncRead}
        onValueChange={tncRead => setAcInformation({ ...acInformation, tncRead })}
        pieces={[
          t('agreementStart1'),
          link(t('agreementBtn1'), 0),
          t('agreementStart2'),
          link(t('agreementBtn2'), 1),
          t('agreementAnd'),
          link(t('agreementBtn3'), 2),
          t('agreementStart3'),
        ]}
      />
      {!!warnings.tncRead && <FieldMessage style={styles.warning}>{warnings.tncRead}</FieldMessage>}
    </View>
  )
}

const styles = StyleSheet.create({
  body: { gap: 12, padding: 12, paddingBottom: margin.md },
  terms: { gap: margin.xxs, paddingHorizontal: margin.xxs, paddingTop: margin.xs },
  warning: { marginLeft: 26 },
})
