/*
 * Draws a forest of IB nodes under a search box and hands the pressed node to the home store
 * before it goes back. Data and requests belong to the model; the screen bundles the model's
 * handlers into one `tree` object that travels down through the rows. While a search is on, the
 * same list shows its results instead of the forest. A path search ends that mode and sets
 * `targetPath`, after which the list scrolls to the last node of the path.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { retryIbTree } from '@/core/account'
import type { IbNode } from '@/core/api/records'
import { flex } from '@/core/palette'
import { type ScreenProps, useAppNavigation } from '@/core/routes'
import { ibHomeStore, useIbHome } from '@/core/state'
import { textsOf } from '@/i18n'
import { Icon, type IconName } from '@/images'
import { Button, CustomText, LoadArea, Page, SearchBox, useAppTheme } from '@/ui'
import { IBTreePopUp } from './IBTreePopUp'
import { IBTreeMainUser, IBTreeSubUser } from './rows'
import { IBTreeMainUserGap, offsetOf } from './tree'
import { useIBTreeChartModel } from './useIBTreeChartModel'

const t = textsOf('ibTreeChart')

/** The rows of a path are drawn by then. */
const SCROLL_DELAY_MS = 500

/** The hierarchy below the user's IB accounts, in which the IB of the whole portal is picked. */
export function IBTreeChart({ route }: ScreenProps<'IB_TREE_CHART'>) {
  const { goBack } = useAppNavigation()
  const model = useIBTreeChartModel()
  const { ibData, isSearchMode, targetPath, setTargetPath, acInfoPopupData } = model
  const isTreeMissing = useIbHome(s => s.isTreeMissing)
  const isTreeLoading = useIbHome(s => s.isTreeLoading)

  const list = useRef<ScrollView>(null)
  useEffect(() => {
    // A code that the tree doesn't hold gives an empty path, so nothing scrolls then.
    if (!targetPath.length || !ibData.length) return
    const timer = setTimeout(() => {
      // Cleared so that the path serves once: expanding a row later replaces `ibData`, which would
      // otherwise scroll back to the old target.
      setTargetPath([])
      // With roots A and B and the third child of B as target, the offset is 1 * (41 + 15) + 3 *
      // (41 + 8) = 203. The ref is read only now because leaving search mode mounts a new
      // ScrollView through its key.
      list.current?.scrollTo({ y: offsetOf(ibData, targetPath), animated: true })
    }, SCROLL_DELAY_MS)
    // A path or forest that changes within the delay starts the wait anew, and unmounting ends it.
    return () => clearTimeout(timer)
  }, [targetPath, ibData, setTargetPath])

  const onPressAgent = (aeNodeData: IbNode) => {
    // Without route params this is false: the node is then stored as the new selection, but the
    // current one stays.
    const forceUpdateIb = !!route.params?.forceUpdateIb
    const { setCurrentSelectedIb, setNewSelectedIb } = ibHomeStore.getState()
    if (forceUpdateIb) setCurrentSelectedIb(aeNodeData)
    setNewSelectedIb({ aeNodeData, forceUpdateIb })
    goBack()
  }
  const tree = {
    isSearchMode,
    execPermRm: model.execPermRm,
    handleExpand: model.handleExpand,
    onPressAgent,
    onPressAgentDetail: ({ aeCode }: IbNode) => model.handleInfo(aeCode),
    handleIbPathSearch: ({ aeCode }: IbNode) => model.handleIbPathSearch(aeCode),
  }
  return (
    <Page title={t('title')} isContent>
      <TreeSearch key={model.searchBoxKey} onSearch={model.handleSearch} />
      {!isSearchMode && (
        <View style={styles.tools}>
          <Tool icon="plusBox" title={t('expand')} onPress={model.handleExpandAll} />
          <Tool icon="minusBox" title={t('contract')} onPress={model.handleCollapseAll} />
        </View>
      )}
      <ScrollView ref={list} key={String(isSearchMode)} contentContainerStyle={styles.list}>
        {(isSearchMode ? model.searchResults : ibData).map(node => {
          // A node without `lvl` is drawn as a sub row too.
          const Row = node.lvl === 0 ? IBTreeMainUser : IBTreeSubUser
          return <Row key={node.aeCode} node={node} rootLevel={0} tree={tree} />
        })}
        {!isSearchMode && !ibData.length && isTreeMissing && (
          <LoadArea isLoading={isTreeLoading} hasFailed onRetry={() => retryIbTree()} />
        )}
      </ScrollView>
      {acInfoPopupData && <IBTreePopUp info={acInfoPopupData} onDismiss={() => model.setAcInfoPopupData(undefined)} />}
    </Page>
  )
}

/**
 * Keeps the typed text to itself until Enter or the loss of focus. `searched` remembers the text
 * last handed over, so that Enter followed by a blur asks once. A new key mounts the box afresh
 * with both empty, and an empty text that is submitted ends the search mode.
 */
function TreeSearch({ onSearch }: { onSearch: (text: string) => unknown }) {
  const { appTheme } = useAppTheme()
  const [text, setText] = useState('')
  const searched = useRef('')
  const search = () => {
    searched.current = text
    onSearch(text)
  }
  return (
    <SearchBox
      placeholder={t('search')}
      value={text}
      onChangeText={setText}
      onSubmitEditing={search} // at a computer Enter doesn't leave the field
      onBlur={() => text !== searched.current && search()}
      style={[styles.search, appTheme.cardBgColor]}
    />
  )
}

function Tool({ icon, title, onPress }: { icon: IconName; title: string; onPress: () => unknown }) {
  const { isDark } = useAppTheme()
  return (
    <Button onPress={onPress} style={styles.tool}>
      <Icon name={icon} size={18} isDark={isDark} />
      <CustomText tone="core" size="xs">
        {title}
      </CustomText>
    </Button>
  )
}

/**
 * The `gap` of the list is the one that `offsetOf` adds between roots, so both must use the same
 * constant.
 */
const styles = StyleSheet.create({
  search: { height: 40, marginHorizontal: 12, marginVertical: 8, borderRadius: 20 },
  tools: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: 16, paddingHorizontal: 12 },
  tool: { ...flex.row, gap: 4, minHeight: 36 },
  list: { gap: IBTreeMainUserGap, paddingHorizontal: 12, paddingTop: 4, paddingBottom: 24 },
})
