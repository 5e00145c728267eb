/*
 * Shows the shared success view for a sub-IB invitation, from optional route params.
 */
import type { ScreenProps } from '@/core/routes'
import { LinkSuccess } from '../share/LinkSuccess'

export const IBAcOpenLinkSuccess = ({ route: { params } }: ScreenProps<'IB_LINK_SUCCESS'>) => (
  <LinkSuccess isIbLink code={params?.ibInviteCode} link={params?.ibLink} />
)
