/*
 * Builds the lists of hidden people and letters from three queries and a store of items hidden a
 * moment ago. Opening the private view fetches all three again, and until that is done the lists
 * count as loading, even if older data is there. Once all three have succeeded, their result
 * replaces the store's content; until then, items known only to the store are shown as pending.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { hiddenLetter, hiddenPerson } from '@/services/account/privateViewQueries'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { wait } from '@/services/wait'
import { type HiddenItem, usePrivateViewStore } from '@/stores/account/privateView'

const SETTLE_MS = 120

export type HiddenList = {
  state: 'loading' | 'loaded' | 'failed'
  /** A pending one was hidden a moment ago, and the server has not confirmed it yet. */
  rows: (HiddenItem & { isPending?: boolean })[]
  /**
   * Fetches again only the sources that failed.
   */
  retry: () => void
}

type Source = { isError: boolean; isSuccess: boolean; refetch: () => unknown }

const isPrivate = (record: { isPrivate?: boolean }) => record.isPrivate

/** The hidden people and letters, fetched anew whenever the private view opens. */
export function useHiddenLists(unlocked: boolean): Record<'people' | 'letters', HiddenList> {
  const people = useRecipients()
  const written = useMessages()
  const received = useMemorials()
  const justHidden = usePrivateViewStore(store => store.justHidden)
  const [isFresh, setFresh] = useState(false)

  // As an effect event it reaches the current queries without being a dependency, so the effect
  // runs on a change of unlocked and not on every render.
  const refetch = useEffectEvent(() => Promise.all([people.refetch(), written.refetch(), received.refetch()]))
  useEffect(() => {
    if (!unlocked) return
    // If the view closes during the fetch or the pause, the late result must not mark the lists as
    // fresh.
    let isWanted = true
    refetch()
      .then(() => wait(SETTLE_MS))
      .then(() => isWanted && setFresh(true))
    return () => {
      isWanted = false
      setFresh(false)
    }
  }, [unlocked])

  // Memoized so that the effect below, which depends on it, doesn't write to the store on every
  // render.
  const hidden = useMemo(
    () => [
      ...(people.data ?? []).filter(isPrivate).map(hiddenPerson),
      ...(written.data ?? []).filter(isPrivate).map(letter => hiddenLetter('message', letter)),
      ...(received.data ?? []).filter(isPrivate).map(letter => hiddenLetter('memorial', letter)),
    ],
    [people.data, written.data, received.data],
  )
  // Success alone isn't enough, as it may belong to data from before the view was opened.
  const areLoaded = (sources: Source[]) => isFresh && sources.every(({ isSuccess }) => isSuccess)
  const isWhole = areLoaded([people, written, received])
  useEffect(() => {
    // Waits for all three sources, since a partial list would drop remembered items whose source
    // is still missing.
    if (isWhole) usePrivateViewStore.getState().replaceHidden(hidden)
  }, [isWhole, hidden])

  // Items the server already reports are left out, so none is listed twice.
  const pending = Object.values(justHidden)
    .filter(item => hidden.every(({ kind, id }) => kind !== item.kind || id !== item.id))
    .map(item => ({ ...item, isPending: true }))
  // Letters have two sources, so one failure is enough to make that list 'failed', though not
  // before the fetch round is over.
  const listOf = (sources: Source[], belongs: (item: HiddenItem) => boolean): HiddenList => {
    const failed = sources.filter(({ isError }) => isError)
    const isLoaded = areLoaded(sources)
    return {
      state: isLoaded ? 'loaded' : isFresh && failed.length > 0 ? 'failed' : 'loading',
      rows: (isLoaded ? hidden : [...hidden, ...pending]).filter(belongs),
      retry: () => {
        for (const source of failed) source.refetch()
      },
    }
  }
  return {
    people: listOf([people], ({ kind }) => kind === 'recipient'),
    letters: listOf([written, received], ({ kind }) => kind !== 'recipient'),
  }
}
