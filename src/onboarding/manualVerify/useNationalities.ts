/*
 * Turns the application data into pairs of text and puts them into the wizard's state, from an
 * effect that hands the reading to `askUntilThere`.
 */
import { useEffect } from 'react'
import { metaDataApi } from '@/core/api/useMetaData'
import type { Chain } from '@/core/http/chain'
import { textIn } from '@/core/util/typed'
import { askUntilThere } from '../askUntilThere'
import type { Wizard } from './wizard'

async function readNationalities({ ask }: Chain) {
  const entries = (await ask(metaDataApi.getApplicationData, {}))?.data ?? []
  const named = entries.map(({ desc, value }) => ({ desc: textIn(desc) ?? '', value: textIn(value) ?? '' }))
  const nationalityList = named.filter(({ desc, value }) => desc && value)
  // A failed request and a reply without one complete pair both end as undefined, not as an empty
  // list.
  return nationalityList.length ? nationalityList : undefined
}

/** Several steps can't be filled in without the list of countries. */
export const useNationalities = ({ set }: Wizard) =>
  useEffect(() => askUntilThere(readNationalities, nationalityList => set({ nationalityList })), [set])
