import { create } from 'zustand'
import { storedField } from '@/core/storage/storedField'

type Setters<Fields> = { [K in keyof Fields & string as `set${Capitalize<K>}`]: (value: Fields[K]) => void }
type StoredFields<Fields> = { [K in keyof Fields]?: { key: string; isRight: (value: unknown) => boolean } }

const holders: { reset: () => void; read: () => { atFirst: object; now: object } }[] = []

/** A store at module level that can be put back to its start. */
export function holder<State extends object>(initial: () => State) {
  const store = create<State>(initial)
  holders.push({
    reset: () => store.setState(initial(), true),
    read: () => ({ atFirst: store.getInitialState(), now: store.getState() }),
  })
  return store
}

/** Every store as at the start of the app: for a new start after a crash, and between tests. */
export const resetAllHolders = () => {
  for (const { reset } of holders) reset()
}

/** What every store began with and holds now, in the order in which they were made. For tests. */
export const readAllHolders = () => holders.map(({ read }) => read())

const setterOf = (field: string) => `set${field[0]?.toUpperCase()}${field.slice(1)}`

/**
 * A state holder: its fields, each with a setter, `set` and the field's name. The setters of `stored` fields also write
 * to the storage; `restore` brings these back at the start, but none whose stored value isn't of the right form.
 */
export function fieldHolder<Fields extends object>(fields: Fields, stored: StoredFields<Fields> = {}) {
  type State = Fields & Setters<Fields>
  type Entry = [keyof Fields & string, { key: string; isRight: (value: unknown) => boolean }]
  const links = new Map<string, ReturnType<typeof storedField>>()
  const store = holder<State>(() => {
    for (const [field, { key }] of Object.entries(stored) as Entry[]) links.set(field, storedField(key))
    const setters = Object.keys(fields).map(field => [
      setterOf(field),
      (value: unknown) => {
        links.get(field)?.write(value)
        store.setState({ [field]: value } as Partial<State>)
      },
    ])
    return { ...fields, ...Object.fromEntries(setters) }
  })
  const restore = () =>
    Promise.all(
      (Object.entries(stored) as Entry[]).map(async ([field, { isRight }]) => {
        const found = await links.get(field)?.restore()
        if (found && isRight(found.value)) store.setState({ [field]: found.value } as Partial<State>)
      }),
    )
  return Object.assign(store, { restore })
}
