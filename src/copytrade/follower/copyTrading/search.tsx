/*
 * Holds the two views of a search by name: a list of suggestions laid over the content, and a line
 * that shows the chosen name with a button to clear it. Neither keeps the search itself; the typed
 * text and the chosen name come in as props, and choices go out through callbacks. The only local
 * state is which suggestion is being touched.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, useAppTheme, useRouteName } from '@/ui'

/**
 * The callback gets the full suggested name, not the typed text.
 */
type Props = { names: string[]; typed: string; onChoose: (name: string) => unknown }

/** The names that hold the typed text, over what stands below the search box; for the keyboard they come first. */
export function Suggestions({ names, typed, onChoose }: Props) {
  const { appTheme } = useAppTheme()
  const screenName = useRouteName()
  // Holds the name under the finger for its highlight. Names are unique after the filtering below,
  // so the name alone identifies the row.
  const [touched, setTouched] = useState<string>()
  // The Set removes duplicates first, because the names are used as React keys. Matching ignores
  // case and looks anywhere in the name: "an" finds both "Anna" and "Joanna". An empty text is
  // part of every string, so it lists all names.
  const found = [...new Set(names)].filter(name => name.toLowerCase().includes(typed.toLowerCase()))
  return (
    <View style={[styles.box, appTheme.cardBgColor, { borderColor: appTheme.separator.backgroundColor }]}>
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled">
        {found.map(name => (
          <Button
            key={name}
            id={{ screenName, componentName: 'CopyTradingChildren', btnKey: 'search_provider' }}
            customField={{ customField1: name }}
            onPressIn={() => setTouched(name)}
            onPressOut={() => setTouched(undefined)}
            onPress={() => onChoose(name)}
            style={[styles.name, touched === name && appTheme.coreBgColorOpacity1]}
          >
            <CustomText tone="core" size="sm">
              {name}
            </CustomText>
          </Button>
        ))}
        {!found.length && (
          <CustomText tone="light" size="sm" style={styles.name}>
            {translator.t('common.empty')}
          </CustomText>
        )}
      </ScrollView>
    </View>
  )
}

/** Stands in place of the tabs while the list is filtered by a name. */
export function Keyword({ name, onClear }: { name: string; onClear: () => unknown }) {
  const { isDark } = useAppTheme()
  const screenName = useRouteName()
  return (
    <View style={styles.keyword}>
      <CustomText tone="core" size="sm" style={styles.shrinks}>
        {`${translator.t('copyTrading.index.searchKeyword')} ${name}`}
      </CustomText>
      <Button
        id={{ screenName, componentName: 'CopyTrading', btnKey: 'clear_search' }}
        accessibilityLabel={translator.t('common.cancel')}
        onPress={onClear}
        style={styles.clear}
      >
        <Icon name="cross" size={18} isDark={isDark} />
      </Button>
    </View>
  )
}

/**
 * The box is taken out of the layout and has a fixed height of 144, so it covers what lies below
 * without moving it, and longer lists scroll inside. The padding of 12 around the 18 wide cross
 * makes a touch target of 42, which fits within the line's minimum height of 46.
 */
const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 16,
    right: 16,
    height: 144,
    borderWidth: 1,
    borderRadius: 8,
    overflow: 'hidden',
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.12)',
  },
  name: { paddingHorizontal: 14, paddingVertical: 10 },
  keyword: { flexDirection: 'row', alignItems: 'center', minHeight: 46, paddingLeft: 16 },
  shrinks: { flexShrink: 1 },
  clear: { padding: 12 },
})
