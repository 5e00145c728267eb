/*
 * Draws the rows of the tree, each with its own branch of children. `useBranch` holds the children
 * and the open state of one row and returns its arrow and what stands below it; the sub rows it
 * renders call it again, which makes the tree recursive. Pressing an arrow goes up to
 * `handleExpand` of the shared `tree`, and the answer returns through `callbackData`. In search
 * mode there are neither arrows nor children, but a link to the full structure.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { IbNode } from '@/core/api/records'
import { borderRadius, colors, flex } from '@/core/palette'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import { ArrowDown, ArrowUp, Button, CustomText, useAppTheme } from '@/ui'
import { bandColorOf, IBTreeMinHeight, IBTreeSubUserGap } from './tree'
import type { Expansion } from './useIBTreeChartModel'

const t = textsOf('ibTreeChart')

/** What all rows share. */
type Tree = {
  /**
   * Puts the contact button on sub rows of all levels, not just the first.
   */
  execPermRm: boolean
  isSearchMode: boolean
  handleExpand: (expansion: Expansion) => unknown
  onPressAgent: (node: IbNode) => unknown
  onPressAgentDetail: (node: IbNode) => unknown
  handleIbPathSearch: (node: IbNode) => unknown
}
/** `rootLevel` is the row's level for as long as its node names none. */
type Props = { node: IbNode; rootLevel: number; tree: Tree; isLast?: boolean }

/**
 * Rows are nested, so each level adds its indent to those of its parents.
 */
const INDENT = 24
/** Of the deep levels, at which whole indents would leave less than `NARROWEST_ROW`. */
const TIGHT_INDENT = 6
const NARROWEST_ROW = 240

/** A row keeps its own children until its node brings a new list of them: then it is open unless that is empty. */
function useBranch({ node, rootLevel, tree }: Props) {
  // `given` remembers which list the state was taken from, apart from `children`, which the row
  // may since have loaded itself.
  const adopted = (children: IbNode[] = []) => ({ given: node.children, children, isOpen: children.length > 0 })
  const [{ given, children, isOpen }, setBranch] = useState(() => adopted(node.children))
  // Sets state while rendering, so that the old children aren't drawn first. Lists are compared by
  // identity: a fresh empty list closes the row even if the last one was empty too. Once adopted,
  // `given` equals the node's list, which keeps this from looping.
  if (node.children && node.children !== given) setBranch(adopted(node.children))
  const { isDark } = useAppTheme()
  const Arrow = isOpen ? ArrowUp : ArrowDown
  // `isOpen` is the value at the time of the press, so two presses before the first reply both
  // open the row instead of opening and closing it. `given` stays as it was, or the next render
  // would take the node's old list back.
  const callbackData = (loaded: IbNode[]) => setBranch(old => ({ ...old, children: loaded, isOpen: !isOpen }))
  return {
    arrow: node.hasSub && !tree.isSearchMode && (
      <Button
        accessibilityLabel={`${t('title')}, ${node.aeCode}`}
        aria-expanded={isOpen}
        onPress={() => tree.handleExpand({ expand: isOpen, data: node, callbackData })}
        style={styles.icon}
      >
        <Arrow isDark={isDark} />
      </Button>
    ),
    below: tree.isSearchMode ? (
      <Button onPress={() => tree.handleIbPathSearch(node)} hitSlop={6} style={styles.path}>
        <CustomText tone="link" size="xs">
          {t('fullStructureView')}
        </CustomText>
      </Button>
    ) : (
      isOpen &&
      children.map((child, i) => (
        <View key={child.aeCode} style={styles.child}>
          <IBTreeSubUser
            node={child}
            rootLevel={child.lvl ?? rootLevel + 1}
            tree={tree}
            isLast={i === children.length - 1}
          />
        </View>
      ))
    ),
  }
}

/**
 * The badge takes the first code point of the name, so a character made of a surrogate pair isn't
 * cut in half; without a name it stays empty.
 */
export function IBTreeMainUser(props: Props) {
  const { node, tree } = props
  const { isDark } = useAppTheme()
  const { arrow, below } = useBranch(props)
  const title = `${node.aeCode} ${node.name ?? ''}`
  return (
    <View>
      <View style={[styles.row, { backgroundColor: isDark ? '#9E3D42' : '#FFE0E3' }]}>
        <Button onPress={() => tree.onPressAgent(node)} style={styles.name}>
          <View aria-hidden style={styles.badge}>
            <CustomText bold tone="white" size="xs">
              {[...(node.name ?? '')][0]?.toUpperCase()}
            </CustomText>
          </View>
          <CustomText bold tone="core" size="sm" style={styles.text}>
            {title}
          </CustomText>
        </Button>
        {arrow}
      </View>
      {below}
    </View>
  )
}

export function IBTreeSubUser(props: Props) {
  // Rows that the chart renders directly aren't told whether they are last; the default spares
  // them a line down to a sibling.
  const { node, rootLevel, tree, isLast = true } = props
  const { isDark, appTheme } = useAppTheme()
  const { width } = useWindowDimensions()
  const { arrow, below } = useBranch(props)
  const level = node.lvl ?? rootLevel
  // At a width of 390, level 6 leaves 390 - 144 = 246 and keeps the indent of 24; level 7 leaves
  // 222 and gets 6. Search results aren't nested, so they have no indent and no lines.
  const indent = tree.isSearchMode ? 0 : width - level * INDENT >= NARROWEST_ROW ? INDENT : TIGHT_INDENT
  // The lines run down the middle of the indent, 12 to the left of the row for a whole one and 3
  // for a tight one.
  const line = { left: -indent / 2, borderColor: isDark ? colors.textSecond : colors.grey }
  return (
    <View style={{ marginLeft: indent }}>
      {indent > 0 && <View style={[styles.elbow, line, { width: indent / 2 }]} />}
      {indent > 0 && !isLast && <View style={[styles.trunk, line]} />}
      <View style={[styles.row, appTheme.cardBgColor]}>
        <View style={[styles.band, { backgroundColor: bandColorOf(level) }]} />
        <Button onPress={() => tree.onPressAgent(node)} style={styles.name}>
          <CustomText tone="core" size="sm" style={styles.text}>
            <CustomText bold>{`${node.aeCode}  `}</CustomText>
            {node.name}
          </CustomText>
        </Button>
        {(rootLevel === 1 || node.lvl === 1 || tree.execPermRm) && (
          <Button
            accessibilityLabel={`${t('ibAc')}, ${node.aeCode}`}
            onPress={() => tree.onPressAgentDetail(node)}
            style={styles.icon}
          >
            <Icon name="profile" size={18} color={colors.smallBtnDisabled} />
          </Button>
        )}
        {arrow}
      </View>
      {below}
    </View>
  )
}

/**
 * `elbow` starts in the gap above its row and ends at half the minimum height, so it is 8 + 20.5 =
 * 28.5 high. `trunk` spans the row and all that is open below it, down to where the elbow of the
 * next sibling begins.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: IBTreeMinHeight, borderRadius, overflow: 'hidden' },
  child: { marginTop: IBTreeSubUserGap },
  band: { width: 8 },
  name: { ...flex.row, flex: 1, gap: 8, paddingLeft: 8 },
  text: { flexShrink: 1 },
  badge: { ...flex.center, width: 26, height: 26, borderRadius: 13, backgroundColor: colors.ibModeBtnPrimaryColor },
  icon: { ...flex.center, width: 34 },
  path: { alignSelf: 'flex-end', paddingTop: 6, paddingHorizontal: 4 },
  elbow: {
    position: 'absolute',
    top: -IBTreeSubUserGap,
    height: IBTreeSubUserGap + IBTreeMinHeight / 2,
    borderLeftWidth: 1,
    borderBottomWidth: 1,
    borderBottomLeftRadius: 5,
  },
  trunk: { position: 'absolute', top: 0, bottom: 0, borderLeftWidth: 1 },
})
