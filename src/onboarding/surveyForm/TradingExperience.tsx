/*
 * Draws the back end's questionnaire as cards of text fields, radio buttons and check boxes. It
 * keeps no state: what a field shows is derived from the model's answers, and a change builds a
 * whole new answer that goes up through onChange into the form. The rules on what a press does to
 * an answer, and on which options count as chosen, come from answers.ts, so that the display
 * agrees with validation and sending.
 */
import type { Ref } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import type { Question } from '@/core/api/types'
import { borderRadius, colors, fontSize, margin } from '@/core/palette'
import { textsOf } from '@/i18n'
import {
  Card,
  CustomCheckBox,
  CustomInputAccessoryView,
  CustomText,
  FormField,
  InputAccessoryID,
  InputContainer,
  TextField,
} from '@/ui'
import { type Answer, chosenOptions, ensureAnswer, pressOption } from './answers'
import type { SurveyModel } from './useSurveyForm'

const t = textsOf('surveyForm')
/**
 * A question of another type isn't drawn. shownAnswer blanks its answer and faultOf finds no fault
 * in it, so an undrawn question can't hold up the form. The list is unknown[] so that includes
 * accepts whatever type the back end names.
 */
const knownTypes: unknown[] = ['TEXT', 'RADIO', 'MULTI']

/** The back end's questions, one card a section. */
export function TradingExperience({ questionRef, ...model }: SurveyModel & { questionRef: (id: number) => Ref<View> }) {
  const { acInformation, setAcInformation, acInformationWarningMsg, questionnaire } = model
  const answers = acInformation.questionnaireAnswers
  // Replaces one answer and keeps the others. The setter takes a whole form, so both levels have
  // to be copied; leaving out a spread would lose the other fields or answers.
  const updateAnswer = (id: number, answer: Answer) =>
    setAcInformation({ ...acInformation, questionnaireAnswers: { ...answers, [id]: answer } })
  // Nothing is drawn while the questionnaire is absent.
  return questionnaire?.sectionList.map(({ title, description, questionList }, i) => (
    <Card key={i} title={title || t('tradingExperience')} description={description}>
      {questionList
        .filter(({ answer }) => knownTypes.includes(answer.answerType))
        .map(question => {
          // The publish id keys the answer, its warning and the place to scroll to, so the three
          // have to use the same one.
          const id = question.questionPublishId
          return (
            <View key={id} ref={questionRef(id)}>
              <QuestionField
                question={question}
                answer={ensureAnswer(answers[id])}
                warning={acInformationWarningMsg.questionnaireAnswers[id]}
                onChange={answer => updateAnswer(id, answer)}
              />
            </View>
          )
        })}
    </Card>
  ))
}

type FieldProps = { question: Question; answer: Answer; warning?: string; onChange: (answer: Answer) => void }

/**
 * Draws one question by its type. A text question uses only the answer's value; the others show
 * their options and, below them, an input for each chosen option that asks for free text.
 */
function QuestionField({ question, answer, warning, onChange }: FieldProps) {
  const { title = '', description, required, questionPublishId: id } = question
  const { answerType, itemList } = question.answer
  const header = required ? `${title} *` : title
  if (answerType === 'TEXT')
    return (
      <FormField caption={header} isCaptionBold message={warning} messagePlace="end">
        {!!description && (
          <CustomText tone="light" size="xs">
            {description}
          </CustomText>
        )}
        <Input id={`${id}`} label={title} value={answer.value} onChange={value => onChange({ ...answer, value })} />
      </FormField>
    )
  // These are the very objects of itemList, which is why includes can compare them by identity
  // further down. They stand in the question's order: with D ticked before A, the free text of A
  // still comes first.
  const chosen = chosenOptions(question, answer)
  return (
    <>
      <CheckBoxSelector
        header={header}
        warning={warning}
        isRadioBtn={answerType === 'RADIO'}
        data={itemList.map(option => ({ title: option.title, dataKey: option.value, value: chosen.includes(option) }))}
        onPress={(option, isTicked) => onChange(pressOption(question, answer, option, isTicked))}
      />
      {chosen
        .filter(({ allowInputFreeText }) => allowInputFreeText)
        .map(option => (
          <View key={option.value} style={styles.freeText}>
            <Input
              id={`${id}_${option.value}`}
              label={`${title} ${option.title}`}
              value={answer.freeTextMap[option.value] ?? ''}
              onChange={text => onChange({ ...answer, freeTextMap: { ...answer.freeTextMap, [option.value]: text } })}
            />
          </View>
        ))}
    </>
  )
}

type SelectorProps = {
  header: string
  warning?: string
  /**
   * Here dataKey is the option's own value, which the answer stores, and value says whether it is
   * ticked.
   */
  data: { title: string; dataKey: string; value: boolean }[]
  isRadioBtn: boolean
  /**
   * For a radio question, isTicked being false leaves the option chosen and its free text in
   * place, as pressOption decides.
   */
  onPress: (dataKey: string, isTicked: boolean) => void
}

/**
 * Serves both radio and multiple choice; isRadioBtn changes the look and the accessibility role,
 * while what a press means is left to onPress.
 */
function CheckBoxSelector({ header, warning, data, isRadioBtn, onPress }: SelectorProps) {
  return (
    <FormField caption={header} isCaptionBold message={warning} messagePlace="end">
      <View role={isRadioBtn ? 'radiogroup' : 'group'} aria-label={header}>
        {data.map(({ title, dataKey, value }) => (
          <CustomCheckBox
            key={dataKey}
            id={dataKey}
            title={title}
            value={value}
            isRadioBtn={isRadioBtn}
            onValueChange={isTicked => onPress(dataKey, isTicked)}
            defaultBorderColor={colors.grey}
            containerStyle={styles.option}
          />
        ))}
      </View>
    </FormField>
  )
}

type InputProps = { id: string; label: string; value: string; onChange: (text: string) => void }

function Input({ id, label, value, onChange }: InputProps) {
  // The ids must differ within the page. Question 7 passes "7" for its own text and "7_D" for the
  // free text of its option D.
  const barId = `${InputAccessoryID.tin}_${id}` // a bar above the keyboard serves one field
  return (
    <InputContainer style={styles.box}>
      <TextField
        value={value}
        onChangeText={onChange}
        accessibilityLabel={label}
        placeholder={t('plzFillIn')}
        inputAccessoryViewID={barId}
        style={styles.text}
      />
      <CustomInputAccessoryView nativeId={barId} onPress={Keyboard.dismiss} />
    </InputContainer>
  )
}

const styles = StyleSheet.create({
  option: { paddingVertical: margin.xs },
  freeText: { marginTop: margin.xxs },
  box: { paddingHorizontal: 12, borderRadius },
  text: { fontSize: fontSize.sm },
})
