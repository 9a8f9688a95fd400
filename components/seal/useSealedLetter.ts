import { useEffect, useMemo, useState } from 'react'
import { normalizeSealCode } from '@/formats/sealCode'
import { openSealed, readSealHint } from '@/formats/sealEnvelope'
import { isSealedBody } from '@/formats/sealedBody'
import { sealStore, sentSealKey } from './sealStore'

type Opened = { letterKey: string | null | undefined; envelope: string; title: string; body: string; code: string }

/**
 * What can be read of a letter that may be sealed. It opens by itself where this device knows its code; under `saveKey`
 * that lies when the app ended while the letter was sealed.
 */
export function useSealedLetter(
  letterKey?: string | null,
  storedTitle?: string | null,
  storedBody?: string | null,
  saveKey?: string,
) {
  const envelope = storedBody ?? ''
  const sealed = isSealedBody(envelope)
  const [lastOpened, setOpened] = useState<Opened | null>(null)
  // Not cleared by an effect: the words of one letter must not show for a frame under another.
  const opened = lastOpened?.envelope === envelope && lastOpened.letterKey === letterKey ? lastOpened : null

  useEffect(() => {
    if (!sealed || !letterKey) return
    let isWanted = true
    sealStore
      .get(letterKey)
      .then(code => code ?? (saveKey ? sealStore.get(sentSealKey(saveKey)) : null))
      .then(code => {
        if (!code || !isWanted) return
        setOpened({ letterKey, envelope, code, ...openSealed(envelope, code) })
        // An edit that is taken back leaves the letter under yet another key.
        return sealStore.set(letterKey, code)
      })
      .catch(() => {}) // sealed anew under another code: the gate asks for it
    return () => {
      isWanted = false
    }
  }, [sealed, letterKey, envelope, saveKey])

  return {
    sealed,
    locked: sealed && !opened,
    title: opened?.title ?? storedTitle ?? '',
    body: sealed ? (opened?.body ?? '') : envelope,
    hint: useMemo(() => readSealHint(envelope), [envelope]),
    code: opened?.code ?? null,
    /** Fails when the code is wrong. */
    open: async (typed: string) => {
      const code = normalizeSealCode(typed)
      const letter = openSealed(envelope, code)
      if (letterKey) await sealStore.set(letterKey, code)
      setOpened({ letterKey, envelope, code, ...letter })
    },
  }
}

export type SealedLetter = ReturnType<typeof useSealedLetter>
