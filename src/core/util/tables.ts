/** A table whose values equal their names. */
export const names = <const T extends string>(...keys: T[]) =>
  Object.freeze(Object.fromEntries(keys.map(key => [key, key]))) as { readonly [K in T]: K }

/** A code table whose numbers also lead back to their names. */
export const numericTable = <const T extends Record<string, number>>(table: T) =>
  ({ ...table, ...Object.fromEntries(Object.entries(table).map(([name, code]) => [code, name])) }) as T & {
    readonly [code: number]: keyof T
  }
