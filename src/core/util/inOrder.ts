const last = new Map<string, Promise<unknown>>()

/** Runs the steps that share a name one after another, in the order of the calls. */
export function inOrder<T>(name: string, step: () => Promise<T>): Promise<T> {
  const turn = (last.get(name) ?? Promise.resolve()).then(step, step)
  last.set(name, turn)
  const end = () => last.get(name) === turn && last.delete(name)
  turn.then(end, end)
  return turn
}
