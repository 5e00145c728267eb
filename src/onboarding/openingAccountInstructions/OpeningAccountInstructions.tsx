/*
 * Shows the guidelines in a panel that can be expanded, and below it three tabs that choose a
 * document. The index of the selected tab is the one thing that ties the tabs to `Documents`,
 * which slides to it. Texts come from the translations at first; once the static content has
 * arrived, each text given there replaces the translated one of the same name.
 */
import { Fragment, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { contents } from '@/core/api/useContents'
import { colors, margin } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { isRecord, isText } from '@/core/util/is'
import { type KeyIn, translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, Page, useAppTheme, useTrackingIds } from '@/ui'
import { Guidelines } from '../Guidelines'
import { Documents } from './Documents'

/**
 * The order counts: a position here is the value of `selected`, and also the index of the
 * document's address in the configuration.
 */
const tabs = ['tag1', 'tag2', 'tag3'] as const

/** The application guidelines, and the three legal documents of a live account. */
export function OpeningAccountInstructions({ route }: ScreenProps<'OPEN_AC_INSTRUCTIONS'>) {
  const { appTheme } = useAppTheme()
  const { height } = useWindowDimensions()
  const idOf = useTrackingIds('OpeningAccountInstructions')
  // The route only gives the tab to begin with; afterwards the selection belongs to this state.
  const [selected, select] = useState(route.params.tag)
  const [isExpanded, setExpanded] = useState(false)
  const content = useStaticContent()
  // The choice is made for each name by itself, so a partial answer is enough. With `||` an empty
  // text falls back as well: a `tag1` of '' shows the translated title.
  const textOf = (name: KeyIn<'openingAcInstructions'>) => {
    const given = content[name]
    return (isText(given) && given) || translator.t(`openingAcInstructions.${name}`)
  }
  return (
    <Page title={translator.t('openingAc.actionBarTitle.createAcNotice')} withDividingLine>
      <View style={[styles.panel, { maxHeight: height * 0.8 }]}>
        <CustomText bold accessibilityRole="header" tone="white" size="md">
          {textOf('title')}
        </CustomText>
        <View style={styles.rule} />
        <ScrollView tabIndex={0} style={styles.paragraphs}>
          <Guidelines count={isExpanded ? undefined : 2} content={content} tone="white" size="xs" />
        </ScrollView>
        <Button
          id={idOf('expand')}
          aria-expanded={isExpanded}
          onPress={() => setExpanded(!isExpanded)}
          style={styles.expand}
        >
          <CustomText tone="white" size="xs">
            {textOf(isExpanded ? 'close' : 'expand')}
          </CustomText>
          <Icon name={isExpanded ? 'up' : 'down'} size={14} color={colors.white} />
        </Button>
      </View>
      <View role="tablist" style={[styles.tabs, appTheme.borderSeparator]}>
        {tabs.map((name, tag) => (
          <Fragment key={name}>
            {tag > 0 && <View style={[styles.divider, appTheme.separator]} />}
            <Button
              id={idOf(name)}
              accessibilityRole="tab"
              aria-selected={tag === selected}
              onPress={() => select(tag)}
              style={styles.tab}
            >
              <CustomText
                bold={tag === selected}
                tone={tag === selected ? 'brand' : 'core'}
                size="xs"
                style={styles.label}
              >
                {textOf(name)}
              </CustomText>
            </Button>
          </Fragment>
        ))}
      </View>
      <Documents titles={tabs.map(textOf)} selected={selected} />
    </Page>
  )
}

/**
 * Starts as an empty record, so the screen can be drawn in full before the answer is there, or
 * without one.
 */
function useStaticContent() {
  const [content, setContent] = useState<Record<string, unknown>>({})
  useEffect(() => {
    contents.getStaticContent({
      section: 'openingAcInstructions',
      // Anything but a record is dropped, because `textOf` looks names up in it.
      successAction: data => isRecord(data) && setContent(data),
    })
  }, [])
  return content
}

/**
 * The panel may take up to 80% of the window, 640 of 800. Inside it only the paragraphs shrink and
 * scroll, which keeps the title above them and the button below them in view.
 */
const styles = StyleSheet.create({
  panel: {
    flexShrink: 1,
    margin: 12,
    marginBottom: 0,
    padding: 14,
    paddingBottom: 0,
    borderRadius: 8,
    backgroundColor: '#33343A',
  },
  rule: { height: 1, marginVertical: margin.xs, backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  paragraphs: { flexGrow: 0, flexShrink: 1 },
  expand: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: margin.xxs, minHeight: 40 },
  tabs: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  tab: { flex: 1, minHeight: 52, justifyContent: 'center', paddingHorizontal: 6, paddingVertical: margin.xs },
  label: { lineHeight: 16, textAlign: 'center' },
  divider: { width: 1, height: 16 },
})
