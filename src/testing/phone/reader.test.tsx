// Where VoiceOver and TalkBack go on reading.
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { NavigationContainer, type NavigationProp } from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { AccessibilityInfo } from 'react-native'
import { systemContextStore } from '@/core/state'
import { translator } from '@/i18n'
import { AlertPopUp, BottomSheet, Button, tabPage } from '@/ui'
import { Layers } from '@/ui/overlays/Layer'

const Tab = createBottomTabNavigator()

function First({ navigation }: { navigation: NavigationProp<Record<string, undefined>> }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button title="Open" onPress={() => setOpen(true)} />
      <Button title="Other tab" onPress={() => navigation.navigate('Second')} />
      <BottomSheet open={isOpen} onClose={() => setOpen(false)} title="Lots" />
    </>
  )
}
const Second = ({ navigation }: { navigation: NavigationProp<Record<string, undefined>> }) => (
  <Button title="Back" onPress={() => navigation.navigate('First')} />
)

test('a reader is led to the title of a sheet, then back to its button, and nowhere by a change of tabs', async () => {
  jest.useFakeTimers()
  const lead = jest.mocked(AccessibilityInfo.sendAccessibilityEvent)
  render(
    <NavigationContainer>
      <Layers>
        <Tab.Navigator screenLayout={tabPage} tabBar={() => null}>
          <Tab.Screen name="First" component={First} />
          <Tab.Screen name="Second" component={Second} />
        </Tab.Navigator>
      </Layers>
    </NavigationContainer>,
  )
  /** Gives where readers have been led since. */
  async function press(name: string) {
    lead.mockClear()
    fireEvent.press(screen.getByRole('button', { name }), { currentTarget: name, nativeEvent: {} })
    await act(async () => void (await jest.advanceTimersByTimeAsync(2000)))
    return lead.mock.calls.map(([view]) => (typeof view === 'string' ? view : 'the title'))
  }
  expect(await press('Open')).toEqual(['the title'])
  expect(await press(translator.t('common.cancel'))).toEqual(['Open'])
  expect(await press('Other tab')).toEqual([])
  expect(await press('Back')).toEqual([])
})

test('an alert that takes the place of another is read from its title, too', async () => {
  jest.useFakeTimers()
  const lead = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mockClear()
  render(
    <Layers>
      <AlertPopUp />
    </Layers>,
  )
  for (const description of ['The lot is too small.', 'The market is closed.']) {
    act(() => systemContextStore.getState().setSystemAlert({ title: 'Reminder', description, confirmBtnText: 'OK' }))
    await act(async () => void (await jest.advanceTimersByTimeAsync(1000)))
  }
  expect(lead).toHaveBeenCalledTimes(2)
})
