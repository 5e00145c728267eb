/*
 * Shows an IB's summary as six tiles under selectors for whose figures they are and for the
 * currency. The selection is owned by the parent: a selector reports only the field that changed,
 * and the new values come back as props. The tiles are worked out by tilesOf from the summary and
 * the performance type at each render.
 */
import { StyleSheet, View } from 'react-native'
import type { TeamPerformanceSummary } from '@/core/api/useCommission'
import { colors } from '@/core/palette'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import { Amount, CustomText, useAppTheme } from '@/ui'
import { CardSelector, FiguresCard } from './FiguresCard'
import { tilesOf } from './figures'
import {
  dropdownSelfOrTeamMode,
  dropdownSelfOrTeamType,
  dropdownUSDOrUSC,
  type PerformanceChoice,
  TEAM_PERFORMANCE_TYPE,
} from './options'

const t = textsOf('ibHome')

type Props = PerformanceChoice & {
  /**
   * Absent when there is no summary to show. The tiles stay in that case, with a dash for a
   * figure.
   */
  data?: TeamPerformanceSummary
  homepageDataLoading: boolean
  /**
   * A partial choice, to be merged into the present one; replacing it would lose the other two
   * fields.
   */
  onPerformanceSelected: (choice: Partial<PerformanceChoice>) => unknown
}

/** Six figures of the selected IB. */
export function IBHomeOverallPerformance({ data, homepageDataLoading, onPerformanceSelected, ...choice }: Props) {
  const { appTheme } = useAppTheme()
  const tiles = tilesOf(data, choice.performanceType)

  // The selector of the mode shows only for PERSONAL. Hiding it doesn't report a change, so the
  // parent's mode is still there when PERSONAL is chosen again. The title of a tile is its key,
  // its test id and the key of its text, so no two tiles may share one.
  return (
    <FiguresCard title={t('overallPerformance')} isLoading={homepageDataLoading}>
      <View style={styles.wraps}>
        <CardSelector
          data={dropdownSelfOrTeamType()}
          value={choice.performanceType}
          onPress={performanceType => onPerformanceSelected({ performanceType })}
        />
        {choice.performanceType === TEAM_PERFORMANCE_TYPE.PERSONAL && (
          <CardSelector
            data={dropdownSelfOrTeamMode()}
            value={choice.performanceMode}
            onPress={performanceMode => onPerformanceSelected({ performanceMode })}
          />
        )}
        <CardSelector
          data={dropdownUSDOrUSC}
          value={choice.performanceUscOrUsd}
          onPress={performanceUscOrUsd => onPerformanceSelected({ performanceUscOrUsd })}
        />
      </View>
      <View style={styles.wraps}>
        {tiles.map(({ title, icon, text }) => (
          <View key={title} testID={title} style={[styles.tile, appTheme.contentBgColor]}>
            <Amount size="sm" style={styles.figure}>
              {text}
            </Amount>
            <Icon name={icon} size={20} color={colors.ibModeBtnPrimaryColor} />
            <CustomText tone="light" size="xs" style={styles.title}>
              {t(title)}
            </CustomText>
          </View>
        ))}
      </View>
    </FiguresCard>
  )
}

/**
 * Three tiles fit in a line: 3 × 28% is 84% and leaves room for the gaps, while a fourth would
 * need 112%. So six tiles make two lines, and flexGrow fills them out.
 */
const styles = StyleSheet.create({
  wraps: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  tile: {
    flexGrow: 1,
    flexBasis: '28%',
    minWidth: 0,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 10,
    borderRadius: 6,
  },
  figure: { alignSelf: 'stretch', marginHorizontal: 4, textAlign: 'center' },
  title: { maxWidth: '100%', paddingHorizontal: 2, lineHeight: 16, textAlign: 'center' },
})
