const { protocol, host, origin } = globalThis.location ?? {}

/** As a candidate host is written: with its scheme only when that is plain http. */
export const pageHost: string | undefined = protocol === 'http:' ? origin : host || undefined
