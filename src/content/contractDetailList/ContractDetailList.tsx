/*
 * Lists the contracts of one category at a time, with a chip for each category. Categories and
 * their loading state come from useContractCategories, and the index of the pressed chip selects
 * whose children fill the list. Each row's title is split into symbol and name, and a press passes
 * both on with the id, so the detail screen can show its heading before its terms have loaded.
 */
import { useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAppContent } from '@/core/state'
import { textIn } from '@/core/util/typed'
import { textsOf } from '@/i18n'
import { Button, Chips, CustomText, LoadArea, Page, useAppTheme, useTrackingIds } from '@/ui'
import { ArrowRightRed } from './ArrowRightRed'
import { splitTitle, useContractCategories } from './contracts'

const t = textsOf('contractDetails')

/** All contracts by their kind; each leads to its terms. */
export function ContractDetailList() {
  const { appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const names = useAppContent(s => s.SymbolName)
  const { categories, area } = useContractCategories()
  // A position in categories, not an id. Before the categories arrive it points at nothing, and
  // the list falls back to an empty array.
  const [chosen, choose] = useState(0)
  const idOf = useTrackingIds('ContractDetailList')

  // The loading area shows for as long as there are no categories. Rows are keyed by position,
  // which can't mix up two categories because the list itself is rebuilt whenever the chosen one
  // changes.
  return (
    <Page title={t('title')} withDividingLine>
      <CustomText bold tone="core" size="md" style={styles.heading}>
        {t('subtitle')}
      </CustomText>
      <Chips
        layout="scroll"
        look="bare"
        data={categories.map(({ name }, i) => ({ title: name ?? '', value: i }))}
        value={chosen}
        onPress={choose}
        idOf={() => idOf('contract_detail_tab')}
        fieldsOf={i => ({ customField1: textIn(categories[i]?.id) })}
        style={styles.tabs}
      />
      {!categories.length && <LoadArea {...area} />}
      <FlatList
        key={chosen} // another kind begins at its top
        data={categories[chosen]?.children ?? []}
        keyExtractor={(_, i) => String(i)}
        initialNumToRender={16}
        contentContainerStyle={styles.rows}
        renderItem={({ item: { id, title } }) => {
          // 'EURUSD - Euro vs Dollar' gives the symbol 'EURUSD' and the name 'Euro vs Dollar'. A
          // title without that separator takes its name from the names map; if none is found, a
          // space is drawn so that the row keeps its height.
          const { symbol, name } = splitTitle(title ?? '', names)
          return (
            <Button
              id={idOf('select_contract')}
              customField={{ customField1: String(id) }}
              onPress={() => navigate(SCREENS.CONTRACT_DETAILS, { id, name, symbol })}
              style={[styles.row, appTheme.borderSeparator]}
            >
              <View style={styles.names}>
                <CustomText bold tone="core" size="sm">
                  {name || ' '}
                </CustomText>
                <CustomText tone="light" size="xs">
                  {symbol}
                </CustomText>
              </View>
              <CustomText tone="brand" size="xs">
                {t('detail')}
              </CustomText>
              <ArrowRightRed />
            </Button>
          )
        }}
      />
    </Page>
  )
}

/**
 * The names take all the free width, which pushes the detail label and the arrow to the right
 * edge.
 */
const styles = StyleSheet.create({
  heading: { padding: 16, paddingBottom: 12 },
  tabs: { paddingHorizontal: 16, paddingBottom: 8 },
  rows: { paddingHorizontal: 16, paddingBottom: 30 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 5, paddingVertical: 11, borderBottomWidth: 1 },
  names: { flex: 1, gap: 2 },
})
