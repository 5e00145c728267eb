/*
 * Drives the rendered introducer tree against a faked back end, and checks the helpers searchTree
 * and offsetOf directly. One nested forest is the source of the usual answers: the store gets its
 * roots without children, and the routes serve the whole tree or the children of one node. Rows
 * are read back as a text of codes, so one comparison covers both which rows are visible and their
 * order. beforeEach renders the screen, and tests that need another start change the stores or
 * answers afterwards.
 */
import { initCurrentSelectedIbAccount } from '@/core/account'
import type { IbNode } from '@/core/api/records'
import { accountStageStore, ibHomeStore } from '@/core/state'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { IBTreeChart } from './IBTreeChart'
import { offsetOf, searchTree } from './tree'

/** A code has one digit a level. */
const node = (aeCode: string, ...children: IbNode[]): IbNode => ({
  ...{ aeCode, name: 'IB', lvl: aeCode.length - 1, hasSub: children.length > 0, children },
})
/**
 * Two roots; the deepest node, 2211, has four digits and so lvl 3.
 */
const forest = [node('1', node('11')), node('2', node('21', node('211')), node('22', node('221', node('2211'))))]
/**
 * Removes the children but keeps hasSub, so a node still tells that there is something to open.
 */
const flat = (nodes: IbNode[] = []) => nodes.map(({ children: _, ...rest }) => rest)

/**
 * queryAllByText gives an empty list when nothing matches, so a screen without rows yields an
 * empty text instead of an error.
 */
const shown = () =>
  screen
    .queryAllByText(/^\d+ +IB$/)
    .map(text => /\d+/.exec(textOf(text))?.[0])
    .join(' ')
/**
 * A row's text can be spread over nested elements, so this goes down until it meets plain strings
 * and joins them.
 */
const textOf = (element: { children: unknown[] } | string): string =>
  typeof element === 'string' ? element : element.children.map(child => textOf(child as string)).join('')
const flip = (aeCode: string) => press(`Introducer tree diagram, ${aeCode}`)
/**
 * Typing alone isn't the whole search: the helper also leaves the field, then waits for the
 * answers.
 */
async function search(text: string) {
  fireEvent.changeText(screen.getByPlaceholderText('Search account/name'), text)
  fireEvent(screen.getByPlaceholderText('Search account/name'), 'blur')
  await settle()
}

// The tree is served in reverse, yet the tests expect 1 before 2, so the order of that answer must
// not decide the order of rows. The node route finds the asked node at the end of its search path;
// an unknown code gives an empty list.
beforeEach(() => {
  ibHomeStore.setState({ aeNode: flat(forest) })
  backEnd.on('GET /api/cs/ae/tree', backEnd.data([...forest].reverse()))
  backEnd.on('GET /api/cs/ae/node', ({ query }) =>
    backEnd.data(flat(searchTree(forest, query.node ?? '').path.at(-1)?.children)),
  )
  renderScreen('IB_TREE_CHART', IBTreeChart, { forceUpdateIb: true })
})

// Opening 22 shows 221 but not 2211, and opening 1 leaves 2 open. After "Expand all", flipping 21
// hides just 211. At the end the node route refuses, so opening 2 adds no row.
test('rows open one level at a time or all at once, and keep their state while others change', async () => {
  await flip('2')
  await flip('22')
  await flip('1')
  expect(shown()).toBe('1 11 2 21 22 221')
  await press('Expand all')
  await flip('21')
  expect(shown()).toBe('1 11 2 21 22 221 2211')
  await press('Collapse all')
  backEnd.on('GET /api/cs/ae/node', backEnd.refusal('CS-100'))
  await flip('2')
  expect(shown()).toBe('1 2')
})

// The list is refused once and answered the second time. Nothing is pressed after the second
// render, so opening the screen must itself ask again.
test('who opens a tree that was refused at the start gets it then', async () => {
  act(() => ibHomeStore.setState({ aeNode: [], currentSelectedIb: undefined }))
  const accountOverview = { ibAccounts: [{ accountCode: '1' }], liveAccounts: [] }
  accountStageStore.setState({ selectedAccountCode: '1', accountOverview })
  backEnd.on('GET /api/cs/ae/list', backEnd.refusal('CS-100'), backEnd.data(flat([node('1')])))
  backEnd.on('GET /api/cs/ae/search', backEnd.data(flat([node('1')])))
  await act(() => initCurrentSelectedIbAccount())
  expect(shown()).toBe('')
  renderScreen('IB_TREE_CHART', IBTreeChart, { forceUpdateIb: true })
  await settle()
  expect(screen.getByText(/^1 IB/)).toBeTruthy()
})

// The getter counts how often the name is read, which drawing a row does. The first check proves
// that the counter works; without it the final 0 would mean nothing.
test('typing into the search draws no row', async () => {
  let drawn = 0
  const counted = Object.defineProperty({ ...node('3') }, 'name', { get: () => (++drawn ? 'IB' : '') })
  act(() => ibHomeStore.setState({ aeNode: [counted] }))
  expect(drawn).toBeGreaterThan(0)
  drawn = 0
  for (const text of ['3', '31']) fireEvent.changeText(screen.getByPlaceholderText('Search account/name'), text)
  expect([screen.getByPlaceholderText('Search account/name').props.value, drawn]).toEqual(['31', 0])
})

// The expected codes are the nodes of lvl 1: neither the roots nor deeper nodes have the button.
// Its label ends in the code, hence the split.
test('without the sales right only direct sub-IBs have a contact button', async () => {
  await press('Expand all')
  const contacts = screen.getAllByRole('button', { name: /^Introducer account/ })
  expect(contacts.map(({ props }) => props.accessibilityLabel.split(' ').at(-1))).toEqual(['11', '21', '22'])
})

// The hit comes alone and without children. The full view then opens the path 2, 22, 221 and shows
// 2211 below it, while 1 and 21 stay closed.
test('a hit leads to its place in the tree, and a press hands the node over', async () => {
  backEnd.on('GET /api/cs/ae/search', backEnd.data(flat([node('221')])))
  await search('221')
  expect(shown()).toBe('221')
  await press('Full Structure View')
  expect(shown()).toBe('1 2 21 22 221 2211')
  await press(/^2211 /)
  // newSelectedIb is what the dashboard's subscription picks up, and forceUpdateIb repeats the
  // value that the screen was opened with.
  expect(ibHomeStore.getState()).toMatchObject({
    currentSelectedIb: { aeCode: '2211' },
    newSelectedIb: { aeNodeData: { aeCode: '2211' }, forceUpdateIb: true },
  })
  expect(openRoute()?.name).toBe('MAIN')
})

test.each([
  ['2', 56],
  ['221', 56 + 2 * 49 + 49],
  ['9', 0],
])('the node %s stands at %d, and the tree itself stays whole', (aeCode, offset) => {
  // searchTree returns a pruned forest, and the tests share one `forest`. Comparing the JSON
  // before and after shows that the pruning leaves the original alone. A code that isn't found
  // gives the offset 0.
  const before = JSON.stringify(forest)
  const pruned = searchTree(forest, aeCode)
  expect([offsetOf(pruned.forest, pruned.path), JSON.stringify(forest)]).toEqual([offset, before])
})

// Here the screen is already open when the list is refused, so the second answer is reached by
// pressing Retry and not by a new render.
test("a hierarchy that couldn't be loaded says so, and comes with a retry", async () => {
  accountStageStore.setState({
    selectedAccountCode: '1',
    accountOverview: { ibAccounts: [{ accountCode: '1' }], liveAccounts: [] },
  })
  act(() => ibHomeStore.setState({ aeNode: [] }))
  backEnd.on('GET /api/cs/ae/list', backEnd.refusal('CS-100'), backEnd.data([{ aeCode: '1' }]))
  backEnd.on('GET /api/cs/ae/search', backEnd.data(flat(forest)))
  await act(() => initCurrentSelectedIbAccount())
  await press('Retry')
  expect(shown()).toBe('1')
})
