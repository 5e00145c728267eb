/*
 * Checks `checkUserPermission` with one entry that would grant, changed in one respect per row.
 * Text '3' isn't the number 3, and 1 isn't `true`, as the comparisons are strict.
 */
import type { UserPermission } from '@/core/api/records'
import { config } from '@/core/config'
import { checkUserPermission, PermissionAction, PermissionMap } from './permissions'

test.each([
  ['3', {}, true],
  ['3', { applicationId: '3' }, false],
  ['3', { applicationId: 4 }, false],
  ['3', { functionCode: 'F0030003' }, false],
  ['3', { execute: 1 }, false],
  ['3', { execute: false, fullAccess: true }, false],
  ['', { applicationId: 0 }, false],
  ['ib', {}, false],
])('with the IB centre %j, an entry with %j grants: %s', (centre, fields, isGranted) => {
  // The setting is read at each call, so replacing it here is enough.
  const setting = jest.replaceProperty(config, 'IB_CENTER_APP_ID', centre)
  const entry = { applicationId: 3, functionCode: 'F0030002', execute: true, ...fields } as UserPermission
  expect(checkUserPermission([entry], PermissionMap.RM_SALES, PermissionAction.EXECUTE)).toBe(isGranted)
  setting.restore()
})
