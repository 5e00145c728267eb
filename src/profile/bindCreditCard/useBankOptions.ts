import { useEffect } from 'react'
import { untilLoaded } from '@/core/api/staticContent'
import { appContentStore, useAppContent } from '@/core/state'
import type { CardInfo } from './cardInfo'

/** What the start of the app couldn't get is asked for until it is there. */
function loadMissing() {
  const { bankMetaData, bankLocationMetaData } = appContentStore.getState()
  const ends = [
    ...(bankMetaData.length ? [] : [untilLoaded('banks')]),
    ...(bankLocationMetaData.length ? [] : [untilLoaded('locations')]),
  ]
  return () => {
    for (const end of ends) end()
  }
}

/** The locations and banks to choose from, and the records of those that are chosen. */
export function useBankOptions({ bankArea, withdrawalBank }: CardInfo) {
  const banks = useAppContent(s => s.bankMetaData)
  const locations = useAppContent(s => s.bankLocationMetaData).filter(({ location }) => location !== 'OTHERS')
  useEffect(loadMissing, [])
  return {
    locationOptions: locations.map(({ name, location }) => ({ title: name, value: location })),
    bankOptions: banks
      .filter(({ location }) => bankArea && location === bankArea)
      .map(({ code, name }) => ({ title: `${code} - ${name}`, value: code })),
    location: locations.find(({ location }) => location === bankArea),
    bank: banks.find(({ code }) => code === withdrawalBank),
  }
}
