import { useEffect } from 'react'
import { metaDataApi } from '@/core/api/useMetaData'
import { appContentStore, useAppContent } from '@/core/state'
import type { CardInfo } from './cardInfo'

/** What the start of the app couldn't get is asked for again. */
function loadMissing() {
  const { bankMetaData, bankLocationMetaData, setBankMetaData, setBankLocationMetaData } = appContentStore.getState()
  if (!bankMetaData.length) metaDataApi.getBankMetaData({ successAction: setBankMetaData })
  if (!bankLocationMetaData.length) metaDataApi.getBankLocationMetaData({ successAction: setBankLocationMetaData })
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
