import { useEffect, useState } from 'react'
import { useScreenFocused } from '@/components/kit/screens/active'
import { isKnownAction } from '@/domain/home/knownAction'
import { useMyActions } from '@/services/home/myActionsQueries'
import { useDeviceHiddenKinds, useVeluColorCardCopy } from './deviceKinds'

/** Not every start of the app begins with the same proposal. */
let rotationStart = Math.floor(Math.random() * 6)

/** The one action on show. A new round, with the next action, begins at each return to the screen and each signal. */
export function useNextAction(refreshSignal: number) {
  const { data, isLoading, refetch } = useMyActions()
  const hiddenKinds = useDeviceHiddenKinds()
  const colorCopy = useVeluColorCardCopy()
  const isFocused = useScreenFocused()
  const [known, setKnown] = useState({ isFocused, refreshSignal })
  const [round, setRound] = useState(0)
  const [fetchedRound, setFetchedRound] = useState(0)
  // The kind on show stays there when the list comes again in another order.
  const [place, setPlace] = useState<{ index: number; kind?: string }>(() => ({ index: rotationStart++ }))

  const eligible =
    data?.actions.filter(({ tied, kind, action }) => tied && !hiddenKinds.has(kind) && isKnownAction(action)) ?? []
  const action = eligible.find(({ kind }) => kind === place.kind) ?? eligible[place.index % eligible.length]
  if (known.isFocused !== isFocused || known.refreshSignal !== refreshSignal) {
    setKnown({ isFocused, refreshSignal })
    if (isFocused) {
      setRound(round + 1)
      setPlace({ index: place.index + 1 })
    }
  } else if (action?.kind !== place.kind) {
    setPlace({ index: place.kind ? place.index + 1 : place.index, kind: action?.kind })
  }

  useEffect(() => {
    if (round > 0) refetch().then(() => setFetchedRound(fetched => Math.max(fetched, round)))
  }, [round, refetch])

  const copy = action?.kind === 'me_velu_color' && colorCopy && { title: colorCopy.title, sub: colorCopy.sub }
  return {
    round,
    isFocused,
    isLoading: isLoading || fetchedRound < round,
    action: action && { ...action, ...copy },
    refetch,
  }
}
