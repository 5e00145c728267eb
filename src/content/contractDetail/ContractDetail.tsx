/*
 * Shows one contract's terms with a chip for each leverage on offer. The route gives the id and
 * the heading, while useContract loads the terms for the chosen lever. Pressing a chip changes
 * lever, which starts a new load; the former terms stay on screen, dimmed, until the matching ones
 * arrive. Rows and Table then pick their texts out of the same record by field name.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import type { ContractSpecification } from '@/core/api/contentRecords'
import { borderRadius, colors } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Chips, CustomText, LoadFailed, Page, useAppTheme } from '@/ui'
import { useContract } from './useContract'

/**
 * The names 'field1' to 'field9', in the order of the rows. Each is looked up twice, in title for
 * the label and in info for the value.
 */
const rowFields = [1, 2, 3, 4, 5, 6, 7, 8, 9].map(n => `field${n}`)
const columnFields = ['field11', 'field12']

/** The terms of one contract, as the back end words them. */
export function ContractDetail({ route }: ScreenProps<'CONTRACT_DETAILS'>) {
  const { id, name, symbol } = route.params
  // Terms are undefined until the first load succeeds, so there are no chips before that either.
  // The lever is a text, which is why the chips turn the numeric ids into texts: an id of 2 has to
  // equal '2' to be marked.
  const { terms, lever, setLever, isOfLever, failure } = useContract(id)
  // The replacement takes out the first hyphen alone: 'XAU-USD-S' is headed 'XAUUSD-S'.
  return (
    <Page title={`${symbol.replace('-', '')} - ${name}`} withDividingLine>
      <CustomText bold tone="core" size="md" style={styles.heading}>
        {translator.t('contractDetails.ratio')}
      </CustomText>
      <Chips
        layout="scroll"
        look="bare"
        isMontserrat
        data={(terms?.levers ?? []).map(one => ({ title: one.name ?? '', value: String(one.id) }))}
        value={lever}
        onPress={setLever}
        idOf={() => ({ screenName: route.name, componentName: 'ContractDetail', btnKey: 'set_selected_lever' })}
        style={styles.levers}
      />
      {failure.hasFailed && <LoadFailed {...failure} />}
      {terms && (
        // Margins of another leverage than the marked one must not pass for its own.
        <ScrollView tabIndex={0} contentContainerStyle={[styles.terms, !isOfLever && styles.outdated]}>
          <Rows {...terms} />
          <Table {...terms} />
          <CustomText isMontserrat tone="light" size="xs">
            {terms.description}
          </CustomText>
        </ScrollView>
      )}
    </Page>
  )
}

/**
 * All nine rows are drawn whatever the answer holds; a label or value that is missing leaves its
 * half empty.
 */
function Rows({ title, info }: ContractSpecification) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.box, appTheme.cardBgColor2]}>
      {rowFields.map(field => (
        <View key={field} style={styles.row}>
          <CustomText isMontserrat bold tone="light" size="xs" style={styles.half}>
            {title?.[field]}
          </CustomText>
          <CustomText isMontserrat tone="core" size="xs" style={styles.half}>
            {info?.[field]}
          </CustomText>
        </View>
      ))}
    </View>
  )
}

/**
 * A column's value may be one text or a list of them. Wrapping and flattening makes a list of
 * either: '5' becomes one cell, ['5', '6'] two, and a missing value none. The column index serves
 * as the left border's width, 0 and then 1, so a single line parts the two columns.
 */
function Table({ title, info }: ContractSpecification) {
  const borderColor = useAppTheme().appTheme.separator.backgroundColor
  return (
    <View style={[styles.table, { borderColor }]}>
      <View style={styles.band}>
        {columnFields.map(field => (
          <CustomText key={field} isMontserrat bold tone="white" size="xs" style={[styles.half, styles.cell]}>
            {title?.[field]}
          </CustomText>
        ))}
      </View>
      <View style={styles.columns}>
        {columnFields.map((field, column) => (
          <View key={field} style={[styles.half, { borderColor, borderLeftWidth: column }]}>
            {[info?.[field] ?? []].flat().map((text, i) => (
              <CustomText key={i} isMontserrat tone="core" size="xs" style={styles.cell}>
                {text}
              </CustomText>
            ))}
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * The table hides its overflow so that the coloured band follows the rounded corners.
 */
const styles = StyleSheet.create({
  heading: { padding: 16, paddingBottom: 12 },
  levers: { paddingHorizontal: 16, paddingBottom: 14 },
  terms: { gap: 16, paddingHorizontal: 16, paddingBottom: 24 },
  outdated: { opacity: 0.4 },
  box: { gap: 12, padding: 14, borderRadius },
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
  table: { borderWidth: 1, borderRadius, overflow: 'hidden' },
  band: { flexDirection: 'row', alignItems: 'center', backgroundColor: colors.primaryColor },
  columns: { flexDirection: 'row' },
  cell: { padding: 8, textAlign: 'center' },
})
