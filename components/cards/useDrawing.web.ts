import { useEffect } from 'react'
import { create } from 'zustand'
import type * as drawings from '@/data/cardArt/artFor'
import type * as phone from './useDrawing'

const RETRY_MS = 3000

const useDrawings = create<Partial<typeof drawings>>()(() => ({}))

/** A browser fetches the drawings when it first shows one, and keeps trying for as long as it shows one. */
export const useDrawing: typeof phone.useDrawing = id => {
  const artFor = useDrawings(state => state.artFor)
  useEffect(() => {
    if (artFor) return
    const load = () =>
      import('@/data/cardArt/artFor').then(loaded => useDrawings.setState({ artFor: loaded.artFor })).catch(() => {})
    load()
    const retry = setInterval(load, RETRY_MS)
    return () => clearInterval(retry)
  }, [artFor])
  return artFor?.(id)
}
