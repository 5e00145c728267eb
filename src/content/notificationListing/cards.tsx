/*
 * Draws the two kinds of card in the listing. The announcement card is plain display and relies on
 * its caller to wrap it in a button. The promotion card brings its own buttons, because its HTML
 * text can hold links that must stay reachable by themselves. Both share the day label and the
 * unread dot, and neither keeps state: what they show comes from props, theme and window size.
 */
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native'
import { colors, flex, margin } from '@/core/palette'
import { formatTime } from '@/core/util/time'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, useAppTheme, useRouteName } from '@/ui'
import { HtmlText } from '@/ui/HtmlText'
import { UnreadDot } from '../UnreadDot'

/** As wide as the app gets in a browser. */
const WIDEST = 600

/**
 * The date doesn't shrink, so a long title beside it wraps before the day is cut.
 */
const Day = ({ time }: { time?: string | number }) => (
  <CustomText tone="light" size="xs" style={styles.day}>
    {formatTime(time, 'YYYY-MM-DD')}
  </CustomText>
)

type AnnouncementProps = { isDisplayDot: boolean; newsDate?: string | number; newsTitle?: string }

/** An announcement. */
export function NoticesBox1({ isDisplayDot, newsDate, newsTitle }: AnnouncementProps) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.card, appTheme.cardBgColor]}>
      <View style={[flex.row, flex.between]}>
        <Day time={newsDate} />
        <UnreadDot isShown={isDisplayDot} />
      </View>
      <CustomText tone="core" size="sm">
        {newsTitle}
      </CustomText>
    </View>
  )
}

type PromotionProps = {
  isDisplayDot: boolean
  promotionTitle?: string
  promotionDate?: string | number
  /** A whole address. */
  promotionImage?: string
  /** An HTML fragment. */
  promotionContent?: string
  /**
   * Hides the row that invites to open the link, from sight and from screen readers, but keeps its
   * room. The card still takes presses, which then only mark the message as read.
   */
  hiddenDetailBtn: boolean
  onPresstoGo: () => unknown
}

/** A promotion. */
export function NoticesBox2(props: PromotionProps) {
  const { isDisplayDot, promotionTitle, promotionDate, promotionImage, promotionContent, hiddenDetailBtn } = props
  const { appTheme } = useAppTheme()
  // A window of 390 gives a picture 130 high and text 326 wide. A browser window of 1000 counts as
  // 600, which gives 200 and 536.
  const width = Math.min(useWindowDimensions().width, WIDEST)
  const id = { screenName: useRouteName(), componentName: 'NoticesBox2', btnKey: 'click_notice' }
  // Card and head spread the same object, so a press does and reports the same wherever it lands.
  // The outer button is taken out of the tab order and the accessibility tree; otherwise the card
  // would be offered twice.
  const press = { id, onPress: props.onPresstoGo }
  // The whole card takes a press. For keyboards and screen readers its head does, since a button can't hold links.
  return (
    <Button
      {...press}
      accessible={false}
      accessibilityRole="none"
      tabIndex={-1}
      style={[styles.card, appTheme.cardBgColor]}
    >
      <Button {...press} style={styles.head}>
        <UnreadDot isShown={isDisplayDot} />
        <CustomText bold tone="core" size="sm" style={styles.title}>
          {promotionTitle}
        </CustomText>
        <Day time={promotionDate} />
      </Button>
      {!!promotionImage && (
        <Image
          source={{ uri: promotionImage, cache: 'reload' }}
          resizeMode="cover"
          style={[styles.picture, appTheme.coreBgColorOpacity1, { height: width / 3 }]}
        />
      )}
      <HtmlText html={promotionContent ?? ''} width={width - 64} />
      <View aria-hidden={hiddenDetailBtn} style={[flex.row, flex.end, hiddenDetailBtn && styles.invisible]}>
        <CustomText tone="brand" size="xs">
          {translator.t('Promotion.checkNavigate')}
        </CustomText>
        <Icon name="right" size={16} color={colors.primaryColor} />
      </View>
    </Button>
  )
}

/**
 * The automatic right margin of the title pushes the day to the far edge even when the title is
 * short. The picture's height is missing here because it follows the window's width.
 */
const styles = StyleSheet.create({
  card: { gap: margin.xs, marginTop: 12, padding: margin.sm, borderRadius: 10 },
  head: { ...flex.row, gap: 6 },
  title: { flexBasis: 200, flexShrink: 1, marginRight: 'auto' },
  day: { flexShrink: 0 },
  picture: { width: '100%', borderRadius: 6 },
  invisible: { opacity: 0 },
})
