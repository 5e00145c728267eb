/*
 * Checks when the address may be saved and how typed lines mix with a client record that arrives
 * after the screen has opened. `arrive` writes a record straight into the store, as a late answer
 * would.
 */
import { accountStageStore } from '@/core/state'
import { act, backEnd, openRoute, press, renderScreen, screen } from '@/testing'
import { ann, button, logInClient, type } from '@/testing/identity'
import { UpdateContactAddress } from './UpdateContactAddress'

const SAVE = 'PATCH /api/cs/client/7'
const address = { addrResidential1: 'Lane 1', addrResidential2: 'Quarter', addrResidential3: 'City' }
const open = () => renderScreen('UPDATE_CONTACT_ADDRESS', UpdateContactAddress, undefined, ['PERSONAL_INFO'])
const arrive = (lines: object) => act(() => accountStageStore.setState({ clientInfo: { ...ann, ...lines } }))

test('saving needs a change and a first line', () => {
  logInClient({ ...ann, ...address })
  open()
  expect(button('Confirm')).toBeDisabled()
  // An emptied line counts as a change and may be saved, as long as it isn't the first one.
  type('Home Address 3', '')
  expect(button('Confirm')).toBeEnabled()
  type('Home Address 1', '')
  expect(button('Confirm')).toBeDisabled()
})

test('a record that comes late fills the untouched lines, and a later one none', async () => {
  backEnd.on(SAVE, backEnd.data(null))
  backEnd.on('GET /api/cs/client/7', backEnd.data(ann))
  logInClient(undefined)
  open()
  type('Home Address 1', ' Quay 9\n')
  arrive(address)
  arrive({ ...address, addrResidential2: 'Elsewhere' })
  expect(screen.getByLabelText('Home Address 2')).toHaveProp('value', 'Quarter')
  await press('Confirm')
  // The typed line goes out exactly as entered, with its blank and line break; the untouched ones
  // come from the first record.
  expect(backEnd.received(SAVE)).toMatchObject([{ id: '7', ...address, addrResidential1: ' Quay 9\n' }])
  expect(openRoute()?.name).toBe('PERSONAL_INFO')
})
