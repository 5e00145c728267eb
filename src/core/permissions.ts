import type { UserPermission } from '@/core/api/records'
import { config } from '@/core/config'

/** The function codes of the user's permission list. */
export const PermissionMap = { CRYPTO_WALLET: 'F0030001', RM_SALES: 'F0030002', RM: 'F0030003' } as const

/** The flags of one entry of that list. */
export const PermissionAction = {
  READ: 'read',
  CREATE: 'create',
  UPDATE: 'update',
  DELETE: 'delete',
  EXECUTE: 'execute',
  FULL_ACCESS: 'fullAccess',
} as const
type Action = (typeof PermissionAction)[keyof typeof PermissionAction]

/** Whether the IB centre grants exactly this action: `fullAccess` stands in for no other. */
export function checkUserPermission(
  permissions: readonly UserPermission[] | undefined,
  functionCode: string,
  action: Action,
) {
  if (!config.IB_CENTER_APP_ID) return false // an empty text would be application 0
  const applicationId = Number(config.IB_CENTER_APP_ID)
  return !!permissions?.some(
    entry => entry.applicationId === applicationId && entry.functionCode === functionCode && entry[action] === true,
  )
}

/** Sales staff may see how to reach every IB and client below them. */
export const isSalesStaff = (permissions?: readonly UserPermission[]) =>
  checkUserPermission(permissions, PermissionMap.RM_SALES, PermissionAction.EXECUTE)
