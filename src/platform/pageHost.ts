/** The host that this page came from; a phone has none. */
export const pageHost: string | undefined = undefined
