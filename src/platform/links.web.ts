export const dial = (number: string) => location.assign(`tel:${number}`)
export const writeTo = (address: string) => location.assign(`mailto:${address}`)
