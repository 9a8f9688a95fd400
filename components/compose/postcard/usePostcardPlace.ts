import { useEffect, useRef, useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { currentPosition } from '@/device/system/position'
import type { Place, Position } from '@/domain/postcard/place'
import { placed } from '@/domain/postcard/postcardDraft'
import { placeService } from '@/services/places/place'
import { useMessageStore } from '@/stores/letters/message'

const POSITION_LIMIT_MS = 8000
/** The new picture is seen before the sheet covers it. */
const SHEET_DELAY_MS = 450

function putPlace(place: Place | null) {
  const { draft, setDraft } = useMessageStore.getState()
  setDraft(placed(draft, place))
}

async function placeAt(position: Position | null): Promise<Place | null> {
  const place = position && (await placeService.reverse(position.lat, position.lng).catch(() => null))
  return place ? { place, ...position } : null
}

/** Finds the place of the postcard being written, or asks for it. `sheet` is for the `PlaceSearchSheet`. */
export function usePostcardPlace() {
  const [isAsking, setAsking] = useState(false)
  const [isLocating, setLocating] = useState(false)
  const [suggestion, setSuggestion] = useState<Place | null>(null)
  const visible = useSheetTurn(isAsking)
  const later = useLater()

  // A place that is found late must not undo a newer picture or choice, nor land in the next letter.
  const turn = useRef(0)
  useEffect(() => () => void turn.current++, [])
  const settle = (place: Place | null) => {
    const own = ++turn.current
    putPlace(place)
    setLocating(false)
    setAsking(false)
    return () => turn.current === own
  }

  return {
    isLocating,
    ask: () => setAsking(true),
    /** For a picture that was taken just now. */
    locate: async () => {
      const isStillWanted = settle(null)
      setSuggestion(null)
      setLocating(true)
      const here = await placeAt(await currentPosition(POSITION_LIMIT_MS).catch(() => null))
      if (!isStillWanted()) return
      setLocating(false)
      if (here) putPlace(here)
      else setAsking(true)
    },
    /** For a picture from the album, which may know where it was taken. */
    askAbout: async (takenAt: Position | null) => {
      const isStillWanted = settle(null)
      setSuggestion(null)
      later(SHEET_DELAY_MS, () => isStillWanted() && setAsking(true))
      const there = await placeAt(takenAt)
      if (isStillWanted()) setSuggestion(there)
    },
    sheet: { visible, suggestion, onPick: settle, onClose: () => setAsking(false) },
  }
}

export type PostcardPlace = ReturnType<typeof usePostcardPlace>
