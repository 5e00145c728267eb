/*
 * Draws the screen of chat rooms: a head with a button for adding a contact, a search box, filter
 * chips and the list below them. The model from useRooms holds the state, so the parts here read
 * their values from it and hand changes back through its setters. Typed text or a pressed chip
 * therefore changes the model, which returns a narrower list on the next render. The popup calls
 * model.load once a contact has been added, and a pressed row opens the message detail with that
 * room's id.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { colors, flex, margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { EmptyPicture } from '@/images'
import { Button, Chips, CustomText, LoadFailed, Page, PullToRefresh, SearchBox, useAppTheme, useRouteName } from '@/ui'
import { AddContactPopup } from './AddContactPopup'
import { RoomRow } from './RoomRow'
import { useRooms } from './useRooms'

const t = textsOf('message')

export function ContactList() {
  const { isDark } = useAppTheme()
  const { navigate } = useAppNavigation()
  const screenName = useRouteName()
  const model = useRooms()
  // Each value doubles as its key in the 'message' texts, so a new filter needs a text of the same
  // name. The const assertion keeps the narrow type that model.setFilter takes.
  const filters = (['all', 'unread'] as const).map(value => ({ title: t(value), value }))
  // An empty list has three faces. While rooms is undefined nothing shows, or the retry view once
  // a load has failed. An empty array shows the picture, also when the search or the filter hides
  // every room.
  return (
    <Page rightBtnImage={null} withDividingLine>
      <View style={styles.top}>
        <View style={styles.head}>
          <CustomText bold role="heading" tone="core" size="xxl">
            {t('chats')}
          </CustomText>
          <Button
            id={{ screenName, componentName: 'AddContactPopup', btnKey: 'message_add_contract' }}
            onPress={() => model.setAdding(true)}
            style={styles.add}
          >
            <NavAddPrimaryColor />
            <CustomText tone="core" size="sm">
              {t('newContact')}
            </CustomText>
          </Button>
        </View>
        <SearchBox placeholder={t('searchPlaceholder')} value={model.search} onChangeText={model.setSearch} />
        <Chips data={filters} value={model.filter} onPress={model.setFilter} layout="wrap" look="grey" />
      </View>
      <FlatList
        data={model.rooms}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <RoomRow
            room={item}
            clientId={model.clientId}
            onPress={() => navigate(SCREENS.MESSAGE_DETAIL, { id: item.id })}
          />
        )}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        refreshControl={<PullToRefresh refreshing={model.isRefreshing} onRefresh={model.refresh} />}
        ListEmptyComponent={
          <View style={styles.empty}>
            {model.rooms ? (
              <EmptyPicture isDark={isDark} />
            ) : (
              model.hasFailed && <LoadFailed onRetry={model.refresh} isLoading={model.isRefreshing} />
            )}
          </View>
        }
      />
      <AddContactPopup
        displayAddContactPopup={model.isAdding}
        setDisplayAddContactPopup={model.setAdding}
        onContactAdded={model.load}
      />
    </Page>
  )
}

/**
 * Both strokes of the plus cross at 16,16, the middle of the box. The radius of 15 and half the
 * outline's 1.5 make 15.75, which just fits the 16 from the centre to the edge.
 */
const NavAddPrimaryColor = () => (
  <Svg width={32} height={32} viewBox="0 0 32 32">
    <Circle cx={16} cy={16} r={15} fill={colors.primaryColor} stroke="white" strokeWidth={1.5} />
    <Path d="M10 16h12M16 10v12" stroke="white" strokeWidth={2} strokeLinecap="round" />
  </Svg>
)

const styles = StyleSheet.create({
  top: { gap: 12, padding: margin.sm, paddingBottom: margin.xs },
  // Where a language leaves no room for both, the button stands above the title.
  head: { ...flex.row, flexWrap: 'wrap-reverse', gap: margin.xs },
  add: { ...flex.row, gap: margin.xs, marginLeft: 'auto' },
  empty: { alignItems: 'center', paddingTop: margin.lg },
})
