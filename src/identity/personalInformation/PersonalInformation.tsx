/*
 * Shows the client's name, contacts and address from the account store, each detail with a button
 * to change it. The rows are built from the stored client at every render, so a newly stored
 * record shows without a reload here. Mobile and e-mail changes are handed to the shared update
 * flow, while the address has its own screen and first makes sure that the client is loaded.
 */
import { StyleSheet, View } from 'react-native'
import { loggedInClient } from '@/core/account'
import { colors, flex, margin } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage } from '@/core/state'
import { textsOf, translator } from '@/i18n'
import { Avatar } from '@/images/Avatar'
import { ArrowRight, Button, Card, CustomText, Page, Tag, useAppTheme } from '@/ui'
import { beginUpdate, contactsOnFile } from '../contactsOnFile'

const t = textsOf('personalInfo')

export function PersonalInformation({ route }: ScreenProps<'PERSONAL_INFO'>) {
  const { isDark, appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const client = useAccountStage(s => s.clientInfo)
  const { isLiveAccount } = useAccountStage(currentAccount)
  const { email, mobile } = contactsOnFile(client)
  // '852-51234567' becomes '+852 51234567'. An empty number stays empty because `&&` stops there,
  // so no lone plus sign is shown and the row gets no tag.
  const rows = [
    { key: 'mobile', value: mobile && `+${mobile.replace('-', ' ')}` },
    { key: 'email', value: email },
    { key: 'address', value: client?.addrResidential1 ?? '' },
  ] as const
  const changeAddress = async () => {
    // The client may not have been loaded at the start, so he is fetched at the press if need be.
    // Without him the screen stays as it is, and a further press tries again.
    if (await loggedInClient()) navigate(SCREENS.UPDATE_CONTACT_ADDRESS)
  }
  // The name falls back with `||`, so an empty Chinese name gives way to the English one as a
  // missing one does. The address differs from the other rows: it never carries the verified tag,
  // and as the last row it has no line beneath it. If rows are added or reordered, the tests on
  // 'address' must follow.
  return (
    <Page
      isScrolling
      isContent
      withDividingLine
      title={translator.t('profile.personal')}
      rightBtnImage={null}
      style={styles.page}
    >
      <View style={styles.person}>
        <Avatar isLive={isLiveAccount} size={78} />
        <CustomText tone="light" size="sm" style={styles.nameLabel}>
          {t('name')}
        </CustomText>
        <CustomText bold tone="core" size="lg" style={styles.name}>
          {client?.nameChi || client?.nameEng}
        </CustomText>
      </View>
      <Card style={styles.card}>
        {rows.map(({ key, value }) => (
          <View key={key} style={[styles.row, key !== 'address' && [styles.line, appTheme.borderSeparator]]}>
            <View style={styles.texts}>
              <View style={styles.title}>
                <CustomText tone="light" size="sm">
                  {t(key)}
                </CustomText>
                {key !== 'address' && !!value && (
                  <Tag title={t('verified')} backgroundColor="rgba(24, 169, 62, 0.12)" textColor={colors.green} />
                )}
              </View>
              <CustomText bold tone="core" size="sm" style={styles.value}>
                {value}
              </CustomText>
            </View>
            <Button
              id={{ screenName: route.name, componentName: 'PersonalInformation', btnKey: 'update_personal_info' }}
              customField={{ customField1: key }}
              accessibilityLabel={`${t('update')} ${t(key)}`}
              onPress={() => (key === 'address' ? changeAddress() : beginUpdate(navigate, key))}
              style={styles.update}
            >
              <CustomText tone="link" size="sm">
                {t('update')}
              </CustomText>
              <ArrowRight isDark={isDark} />
            </Button>
          </View>
        ))}
      </Card>
    </Page>
  )
}

/**
 * The minimum heights of `name` and `value` keep their space while the client is unknown or a
 * detail is empty, so the layout doesn't jump when the texts arrive.
 */
const styles = StyleSheet.create({
  page: { padding: margin.sm },
  person: { alignItems: 'center', paddingTop: margin.xs, paddingBottom: 20 },
  nameLabel: { marginTop: 12 },
  name: { minHeight: 24, textAlign: 'center' },
  card: { gap: 0, paddingVertical: 0 },
  row: { ...flex.row, paddingVertical: 14 },
  line: { borderBottomWidth: StyleSheet.hairlineWidth },
  texts: { flex: 1, gap: 4 },
  title: { ...flex.row, flexWrap: 'wrap', columnGap: margin.xs },
  value: { minHeight: 20 },
  update: { ...flex.row, gap: 4, minHeight: 44, paddingLeft: 12 },
})
