import { useState } from 'react'
import { Keyboard } from 'react-native'
import { usePageScroll } from '@/ui'
import type { Messages } from './rules'

type Place = 'name' | 'account' | 'offer' | 'terms'

/** The messages of a provider's form, its terms, and the scrolling to the first card that stands in the way. */
export function useChecks() {
  const { scrollRef, placeRef, scrollToPlace } = usePageScroll<Place>()
  const [messages, setMessages] = useState<Messages>({})
  const [tncAccepted, setTncAccepted] = useState(false)
  const [showTnc, setShowTnc] = useState(false)

  function checkDataIsValid(found: Messages) {
    Keyboard.dismiss()
    setMessages(found)
    const faults: [Place, unknown][] = [
      ['name', found.nickname],
      ['account', found.account],
      ['offer', found.interval || found.fee || found.minBalance],
      ['terms', !tncAccepted],
    ]
    const [first] = faults.find(([, fault]) => fault) ?? []
    if (first) scrollToPlace(first)
    return !first
  }

  return {
    messages,
    checkDataIsValid,
    scrollRef,
    /** For the view around a card. */
    place: (name: Place) => ({ ref: placeRef(name), collapsable: false }),
    tick: { tncAccepted, setTncAccepted, setShowTnc },
    sheet: { showTnc, setShowTnc, onAccept: () => setTncAccepted(true) },
  }
}
