/*
 * Shows the shared success view for a client invitation, fed from optional route params.
 */
import type { ScreenProps } from '@/core/routes'
import { LinkSuccess } from '../share/LinkSuccess'

export const ClientAcOpenLinkSuccess = ({ route: { params } }: ScreenProps<'CLIENT_LINK_SUCCESS'>) => (
  <LinkSuccess isIbLink={false} code={params?.clientInviteCode} link={params?.clientLink} />
)
