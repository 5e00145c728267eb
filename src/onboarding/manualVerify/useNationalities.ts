import { useEffect } from 'react'
import { useStore } from 'zustand'
import { metaDataApi } from '@/core/api/useMetaData'
import { beginChain } from '@/core/http/chain'
import { textIn } from '@/core/util/typed'
import type { Wizard } from './wizard'

const RETRY_MS = 3000

/** Asks for the list of countries until it is there: several steps can't be filled in without it. */
export function useNationalities({ store }: Wizard) {
  const isMissing = useStore(store, s => !s.nationalityList.length)
  useEffect(() => {
    if (!isMissing) return
    const { ask, holds } = beginChain()
    let timer: ReturnType<typeof setTimeout>
    let isOpen = true
    async function load() {
      const entries = (await ask(metaDataApi.getApplicationData, {}))?.data ?? []
      if (!isOpen || !holds()) return
      const named = entries.map(({ desc, value }) => ({ desc: textIn(desc) ?? '', value: textIn(value) ?? '' }))
      const nationalityList = named.filter(({ desc, value }) => desc && value)
      if (nationalityList.length) store.setState({ nationalityList })
      else timer = setTimeout(load, RETRY_MS)
    }
    load()
    return () => {
      isOpen = false
      clearTimeout(timer)
    }
  }, [store, isMissing])
}
