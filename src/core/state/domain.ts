import { fieldHolder } from './holder'

/** `domain`: the back end's base address without a trailing slash; empty until one has answered. */
export const domainStore = fieldHolder({ domain: '' })
export const useDomainStore = domainStore
export const DomainContext = domainStore
