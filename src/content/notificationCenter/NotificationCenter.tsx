/*
 * Draws one bar for each row that useInboxRows returns, below a header and, where notices can be
 * taken but are not allowed, a permission banner. Each row already carries its texts, red dot and
 * press handler, so the screen only spreads it into ListBar.
 */
import { ScrollView } from 'react-native'
import { translator } from '@/i18n'
import { takesNotices } from '@/platform/push'
import { CustomHeaderWithCount, Page, useAppTheme } from '@/ui'
import { PermissionBanner } from '../PermissionBanner'
import { useNoticePermission } from '../useNoticePermission'
import { ListBar } from './ListBar'
import { useInboxRows } from './useInboxRows'

export function NotificationCenter() {
  const { appTheme } = useAppTheme()
  // The banner needs an explicit false; undefined, for instance, shows none.
  const isAllowed = useNoticePermission()
  const rows = useInboxRows()
  const title = (
    <CustomHeaderWithCount count={0} style={appTheme.coreTextColor}>
      {translator.t('notificationCenter.title')}
    </CustomHeaderWithCount>
  )
  return (
    <Page title={title} rightBtnImage={takesNotices() ? 'NOTI_SYSTEM' : null}>
      {isAllowed === false && takesNotices() && <PermissionBanner componentName="NotificationCenter" />}
      <ScrollView>
        {rows.map(row => (
          <ListBar key={row.listTitle} {...row} />
        ))}
      </ScrollView>
    </Page>
  )
}
