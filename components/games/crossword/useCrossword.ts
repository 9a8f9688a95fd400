/*
 * Runs the crossword, real or practice, on the shared game hook. The word being asked is the
 * selected one, or the first open one while nothing is selected. Pressing a cell can switch words,
 * and submitting passes the guess to guessWord, after which the selection moves to the next open
 * word.
 */
import { useState } from 'react'
import { guessWord } from '@/components/games/kit/guessWord'
import { quizRules } from '@/components/games/kit/quizRules'
import { type GameRules, useGame } from '@/components/games/kit/useGame'
import { useGameInput } from '@/components/games/kit/useGameInput'
import { selectionHaptic } from '@/device/system/haptics'
import { type Cell, clashes, openWordAfter, otherWordAt } from '@/domain/games/crosswordCells'
import { crosswordChecked, crosswordPracticeDay } from '@/domain/games/practice'
import type { CrosswordDay } from '@/domain/records/wallet/games'
import { crosswordService } from '@/services/games/crossword'
import { useAnswerCrossword, useCrosswordToday } from '@/services/games/dayQueries'

const RULES: GameRules<CrosswordDay> = {
  ...quizRules('이 낱말, 뭘까?', '낱말'),
  stepPct: 8,
  loadPractice: () => crosswordService.practice().then(crosswordPracticeDay),
  practiceFailure: '연습 퍼즐을 불러오지 못했어요',
}

export function useCrossword() {
  const game = useGame(RULES, useCrosswordToday())
  const input = useGameInput()
  const { mutateAsync: sendAnswer } = useAnswerCrossword()
  const [selIndex, select] = useState<number>()
  const words = game.day?.words ?? []
  // The selection holds a word's index and is used as a position, so the words must be listed in
  // the order of their indexes.
  const word = selIndex === undefined ? openWordAfter(words, -1) : words[selIndex]

  const pressCell = (cell: Cell) => {
    // Comes before the checks, so that pressing any cell gives the field its focus back even if
    // the word does not change.
    input.focus()
    const other = word && game.phase === 'asking' && otherWordAt(words, cell, word.index)
    if (!other) return
    selectionHaptic()
    select(other.index)
    // The typed letters were meant for the word just left and would otherwise show up in the new
    // one.
    input.setTyped('')
  }

  const submit = () => {
    if (!word) return
    const wordIndex = word.index
    // Pins a word that was asked by default. Otherwise, once the answer marks it as done, the
    // fallback would move on to another word while its result is still being shown.
    select(wordIndex)
    guessWord(game, input, {
      length: word.length,
      // A guess that contradicts letters already filled in at crossings gets this message;
      // undefined means no objection.
      objectionTo: answer => (clashes(words, word, answer) ? '채워진 글자와 달라요' : undefined),
      send: async (day, answer) =>
        game.isPractice
          ? crosswordChecked(
              day,
              word,
              await crosswordService.practiceCheck({ puzzleId: day.puzzleId, wordIndex, answer }),
            )
          : sendAnswer({ date: day.date, wordIndex, answer }),
      praiseMs: 1300,
      rewardMs: 900,
      keepsKeyboard: true,
      // Searches the day it is handed, since the words of this closure are from before the answer.
      // With no open word found, the selection is cleared.
      onDone: day => select(openWordAfter(day.words, wordIndex)?.index),
    })
  }
  return { game, input, words, word, pressCell, submit }
}
