/*
 * Narrows the proposed words to those still undecided, shows them as chips, and asks about a
 * pressed one in a bottom sheet. Turning a word down goes to `useDismissedWords`, keeping it goes
 * to the parent through `onKeep`, and either answer takes it out of the chips by way of the two
 * lists that the filter reads. With nothing left to decide, the text depends on whether the user
 * has kept words.
 */
import { useState } from 'react'
import { NoteChips } from '@/components/kit/fields/NoteChips'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { clamp } from '@/domain/math/clamp'
import type { WordCandidate } from '@/services/account/user'
import { CandChip } from './CandChip'
import { useDismissedWords } from './useDismissedWords'
import { type FrequentWords, tellListIsFull } from './useFrequentWords'
import { WordQuestion } from './WordSheets'

type Props = {
  userId: string
  candidates: WordCandidate[]
  list: FrequentWords
  /** Called once the sheet has gone. */
  onKeep: (word: string) => void
}

/** The words that the server has counted in the user's letters, each to be kept or turned down. */
export function WordCandidates({ userId, candidates, list: { words, isFull }, onKeep }: Props) {
  const { dismissed, dismiss } = useDismissedWords(userId)
  // Held apart from `isAsking`, so that closing leaves the word in place while the sheet is still
  // leaving the screen.
  const [asked, setAsked] = useState('')
  const [isAsking, setAsking] = useState(false)
  const close = () => setAsking(false)
  const { choose, onClosed } = useSheetChoice(close)
  // Drawing before the saved list is read would show words already turned down, and a `dismiss` at
  // that point would write a list without the earlier ones.
  if (!dismissed) return null

  const open = candidates.filter(({ word }) => !words.includes(word) && !dismissed.includes(word))
  // Many chips follow each other faster: 20 words give 75 ms each, so the last starts at 200 + 19
  // × 75 = 1625 ms, while 10 words would give 150 and are held to 110.
  const stepMs = clamp(Math.floor(1500 / open.length), 40, 110)
  return (
    <>
      {open.length > 0 ? (
        <NoteChips>
          {open.map((candidate, i) => (
            <CandChip
              key={candidate.word}
              {...candidate}
              delayMs={200 + i * stepMs}
              onPress={() => {
                setAsked(candidate.word)
                setAsking(true)
              }}
            />
          ))}
        </NoteChips>
      ) : words.length > 0 ? (
        <EmptyHero headline={'모두\n남겼어요'} sub={'지금 모인 말은\n전부 남겨 두었어요'} />
      ) : (
        <EmptyHero headline={'아직\n모인 말이\n없어요'} sub={'편지를 직접 쓰고 고치면\n자주 쓰는 말이 여기에 모여요'} />
      )}
      <BottomSheet visible={isAsking} onClose={close} onClosed={onClosed}>
        <WordQuestion
          title="이 말을 남길까요?"
          word={asked}
          lines={['내가 쓴 편지에서 자주 쓴 말이에요.', '남기면 편지 초안을 쓸 때 이 말투를 살려요.']}
        />
        <BottomSheetButtonRow>
          <BottomSheetSecondaryButton
            onPress={() => {
              dismiss(asked)
              close()
            }}
          >
            없애기
          </BottomSheetSecondaryButton>
          <BottomSheetButton onPress={isFull ? tellListIsFull : choose(() => onKeep(asked))}>남기기</BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
    </>
  )
}
