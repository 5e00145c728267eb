/*
 * Drives `TradeInput` through a small form that owns the text, as the component holds none itself.
 * Typing, pressing and leaving the field go through the screen, and the tests look at the value
 * shown, at what is announced and at which steps reach the form.
 */
import { useState } from 'react'
import * as screenReader from '@/platform/screenReader'
import { fireEvent, press, renderScreen, screen } from '@/testing'
import { TradeInput } from './TradeInput'

/**
 * Shared by the tests of this file, so its calls must be cleared before they are counted.
 */
const steps = jest.fn()
/**
 * An empty text counts as 0 when stepping, and leaving the field rounds to a whole number, which
 * gives a value that nobody typed.
 */
function Form({ disabled, disabledMinus }: { disabled?: boolean; disabledMinus?: boolean }) {
  const [text, setText] = useState('')
  const add = (change: number) => {
    steps(change)
    setText(String(Number(text) + change))
  }
  const rest = { disabled, disabledMinus }
  return (
    <TradeInput
      label="Lot"
      value={text}
      onChangeText={setText}
      onBlur={() => setText(String(Math.round(Number(text))))}
      onAdd={() => add(1)}
      onMinus={() => add(-1)}
      {...rest}
    />
  )
}
const show = (props: object) => renderScreen('PLACE_ORDER', () => <Form {...props} />)
const field = () => screen.getByLabelText('Lot')

test('a typed comma shows as the point that will be sent, and steps follow each other at once', async () => {
  show({})
  expect(field()).toHaveProp('placeholder', 'Not Set')
  fireEvent.changeText(field(), '1,5')
  expect(field()).toHaveProp('value', '1.5')
  // 1.5 goes to 2.5, 3.5 and back to 2.5. The minus in the label is the sign "−", not a hyphen; a
  // hyphen would find no button.
  for (const sign of ['+', '+', '−']) await press(`Lot ${sign}`)
  expect(field()).toHaveProp('value', '2.5')
})

test('a value that was not typed as it shows is told', async () => {
  const announce = jest.spyOn(screenReader, 'announce')
  show({})
  // Typing announces nothing, not even where the comma turns into a point. The step to 5.5 and the
  // rounding to 6 are announced.
  for (const text of ['4', '4,5']) fireEvent.changeText(field(), text)
  expect(announce).not.toHaveBeenCalled()
  await press('Lot +')
  fireEvent(field(), 'blur')
  expect(announce.mock.calls).toEqual([['5.5'], ['6']])
})

test.each([
  [{ disabledMinus: true }, [1]],
  [{ disabled: true }, []],
])('%j lets through %j', async (props, done) => {
  steps.mockClear()
  show(props)
  await press('Lot −')
  await press('Lot +')
  expect(steps.mock.calls.flat()).toEqual(done)
  // Dimming one button leaves the field editable; `disabled` locks the field along with both
  // buttons.
  expect(field()).toHaveProp('editable', !('disabled' in props))
})
