import { useEffect } from 'react'
import { createStore, type StoreApi, useStore } from 'zustand'

const RETRY_MS = 3000

type Fetchable<Module> = { fetched?: Module; load: () => void }

/** A large table or view that stays out of a browser's first script. */
export const fetchable = <Module>(fetchModule: () => Promise<Module>) =>
  createStore<Fetchable<Module>>()(set => ({
    load: () =>
      fetchModule()
        .then(fetched => set({ fetched }))
        .catch(() => {}),
  }))

/** Fetches the table when it is first shown, and keeps trying for as long as it is shown. */
export function useFetched<Module>(table: StoreApi<Fetchable<Module>>) {
  const { fetched, load } = useStore(table)
  useEffect(() => {
    if (fetched) return
    load()
    const retry = setInterval(load, RETRY_MS)
    return () => clearInterval(retry)
  }, [fetched, load])
  return fetched
}
