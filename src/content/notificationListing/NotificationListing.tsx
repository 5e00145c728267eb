/*
 * Draws the messages of one inbox as cards, with a button that marks them all as read. useListing
 * supplies the rows, the paging state, the read ids and the press handlers; this side only picks
 * the fields for the current language and decides where failures, the spinner and the empty text
 * go. The inbox type is the key of the inner component, so a switch of inbox discards all state
 * and starts again from the new route params.
 */
import { useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { backEndUrl } from '@/core/http/base'
import { flex, margin } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { Button, CustomText, EmptyList, LoadFailed, Page, Spinner } from '@/ui'
import { NoticesBox1, NoticesBox2 } from './cards'
import { type InboxMessage, useListing } from './useListing'

const t = textsOf('notificationCenter')
const componentName = 'NotificationListing'

/** An opened push may be about the other inbox; nothing of the one is then left for the other. */
export const NotificationListing = (props: ScreenProps<'NOTI_LISTING'>) => (
  <Listing key={props.route.params.messageType} {...props} />
)

function Listing({ route }: ScreenProps<'NOTI_LISTING'>) {
  const { isPromotion, language, messages, loading, failedPage, retry, readIds, listProps, open, readAll } = useListing(
    route.params,
  )
  // Date.now is passed uncalled, so it runs once at mount. All pictures share that stamp, and
  // later renders keep their addresses unchanged instead of loading them again.
  const [openedAt] = useState(Date.now) // in a picture's address, it passes the image cache
  const screenName = route.name

  const card = ({ item }: { item: InboxMessage }) => {
    // Worked out anew on each render, so a dot goes as soon as the id joins readIds, without
    // waiting for storage.
    const isUnread = !readIds.includes(item.id)
    if (!isPromotion)
      return (
        <Button id={{ screenName, componentName, btnKey: 'list_detail' }} onPress={() => open(item)}>
          <NoticesBox1 isDisplayDot={isUnread} newsDate={item.publishDate} newsTitle={item.title} />
        </Button>
      )
    // The language is the ending of the field names: 'En' reads imageEn, titleEn and so on.
    // Without an image the value stays falsy, and no address is built from the stamp alone.
    const image = item[`image${language}`]
    return (
      <NoticesBox2
        isDisplayDot={isUnread}
        promotionTitle={item[`title${language}`]}
        promotionDate={item.createdAt}
        promotionImage={image && backEndUrl(`${image}?${openedAt}`)}
        promotionContent={item[`description${language}`]}
        hiddenDetailBtn={!item[`linkUrl${language}`]}
        onPresstoGo={() => open(item)}
      />
    )
  }
  const readAllButton = (
    <Button id={{ screenName, componentName, btnKey: 'read_all' }} onPress={readAll} style={styles.readAll}>
      <CustomText tone="link" size="xs" style={styles.readAllText}>
        {t('readAll')}
      </CustomText>
    </Button>
  )
  // A failed first page is reported above the messages, a later one below them, where its rows
  // would have come. The empty text waits until nothing is loading and nothing has failed, since
  // before that an empty list proves nothing.
  const failure = failedPage ? <LoadFailed onRetry={retry} isLoading={!!loading} /> : undefined
  return (
    <Page title={t(isPromotion ? 'promotionNoti' : 'announcement')} rightBtnImage={readAllButton} isContent>
      <FlatList
        {...listProps}
        testID="inbox"
        data={messages}
        keyExtractor={({ id }) => String(id)}
        renderItem={card}
        contentContainerStyle={styles.cards}
        ListHeaderComponent={failedPage === 1 ? failure : undefined}
        ListEmptyComponent={loading || failure ? undefined : <EmptyList style={styles.none} />}
        ListFooterComponent={
          (failedPage !== 1 && failure) || <View style={styles.spacer}>{loading === 'next' && <Spinner />}</View>
        }
      />
    </Page>
  )
}

/**
 * The spacer is 40 high with or without its spinner, so the end of the list doesn't jump when a
 * page starts loading.
 */
const styles = StyleSheet.create({
  readAll: { minHeight: 44, maxWidth: 80, justifyContent: 'center', paddingRight: margin.xs },
  readAllText: { textAlign: 'right' },
  cards: { paddingHorizontal: margin.sm },
  none: { paddingTop: 120 },
  spacer: { ...flex.center, height: 40 },
})
