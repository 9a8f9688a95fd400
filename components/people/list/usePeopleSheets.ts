import { useLocalSearchParams } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { markAddBalloonPressed } from '@/stores/people/addBalloon'

const OPEN_DELAY_MS = 500

type Direction = 'past' | 'future'
/** Which self is to be made; without a direction the user chooses. */
type NewSelf = { fixedDir?: Direction; presetAge?: number }

const requestedSelf = (dir: string | undefined, age: string | undefined): NewSelf => {
  const presetAge = Number(age)
  const isAge = Number.isFinite(presetAge) && presetAge > 0
  return isAge && (dir === 'past' || dir === 'future') ? { fixedDir: dir, presetAge } : {}
}

/** The sheets by which someone is added, opened from the people tab or by a link to it. */
export function usePeopleSheets() {
  const { go, dir, age, t } = useLocalSearchParams<{ go?: string; dir?: string; age?: string; t?: string }>()
  const [isAdding, setAdding] = useState(false)
  const [newSelf, setNewSelf] = useState<NewSelf>({})
  const [isMakingSelf, setMakingSelf] = useState(false)

  const add = () => {
    setAdding(true)
    markAddBalloonPressed()
  }
  const makeSelf = (self: NewSelf) => {
    setNewSelf(self)
    setMakingSelf(true)
  }

  const open = useEffectEvent(() => {
    if (go === 'add') add()
    if (go === 'persona') makeSelf(requestedSelf(dir, age))
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `t` asks for the same again
  useEffect(() => {
    if (!go) return
    const timer = setTimeout(open, OPEN_DELAY_MS)
    return () => clearTimeout(timer)
  }, [go, t])

  return {
    add,
    makeSelf,
    adding: { visible: isAdding, onClose: () => setAdding(false) },
    makingSelf: { ...newSelf, visible: isMakingSelf, onClose: () => setMakingSelf(false) },
  }
}
