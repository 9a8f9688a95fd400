import { useState } from 'react'
import { toCell } from '@/domain/glyphs/pad'
import { ALL_KEYS, type GlyphSet, normalizeHandwriting, REQUIRED_KEYS } from '@/formats/glyphSet'
import { showToast } from '@/stores/notices/toast'

type Glyphs = GlyphSet['glyphs']

/**
 * Leads through the letters one by one. What is on the pad becomes its letter's glyph when the step is left; until then,
 * too, it is measured in sides of the pad, which may change its size.
 */
export function useGlyphSteps(initial: GlyphSet | null, onSave: (set: GlyphSet) => void) {
  const padFor = (step: number, glyphs: Glyphs) => glyphs[ALL_KEYS[step] ?? '']?.strokes ?? []
  const [glyphs, setGlyphs] = useState(initial?.glyphs ?? {})
  const [step, setStep] = useState(0)
  const [strokes, setStrokes] = useState(() => padFor(0, glyphs))
  const key = ALL_KEYS[step] ?? ''
  const isOptional = step >= REQUIRED_KEYS.length
  const isLast = step === ALL_KEYS.length - 1

  const committed = (drawn = strokes): Glyphs => {
    const { [key]: _, ...others } = glyphs
    return drawn.length > 0 ? { ...others, [key]: { strokes: toCell(drawn, 1) } } : others
  }
  const goTo = (to: number, written: Glyphs) => {
    setGlyphs(written)
    setStep(to)
    setStrokes(padFor(to, written))
  }
  const finish = (written: Glyphs) => {
    const set = normalizeHandwriting({ glyphs: written })
    if (set) onSave(set)
    else showToast('자음·모음 24자를 모두 써 주세요', 'info')
  }
  const goOn = (written: Glyphs) => (isLast ? finish(written) : goTo(step + 1, written))

  // No required letter can be passed unwritten: with the last of them the hand is whole.
  const endsRequired = step === REQUIRED_KEYS.length - 1 && strokes.length > 0
  return {
    step,
    key,
    isOptional,
    isLast,
    maySaveNow: !isLast && (isOptional || endsRequired),
    strokes,
    setStrokes,
    back: () => goTo(step - 1, committed()),
    next: () => (strokes.length > 0 || isOptional ? goOn(committed()) : showToast('칸에 글자를 써 주세요', 'info')),
    skip: () => {
      setStrokes([])
      goOn(committed([]))
    },
    saveNow: () => finish(committed()),
  }
}
