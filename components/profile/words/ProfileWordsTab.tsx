/*
 * Shows the user's saved words and the way to add more. If the server proposes words, they are
 * listed to be kept with a tap; otherwise a box opens the editor for typing. Both ways work on the
 * same list, and a tap on a saved word opens it in the editor. Saved words serve as keys, so
 * duplicates are dropped before they are drawn.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { EntryHint, ValueBox } from '@/components/kit/fields/Entry'
import { NoteChip, NoteChips } from '@/components/kit/fields/NoteChips'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import type { PageScroll } from '@/components/people/page/pageScroll'
import { pickWordExamples } from '@/data/examples/wordExamples'
import { MAX_FREQUENT_WORDS } from '@/domain/account/frequentWords'
import type { User } from '@/domain/records/account/user'
import { WORD_REWARD_ML } from '@/domain/wallet/prices'
import { wordCandidatesQuery } from '@/services/account/accountQueries'
import { wait } from '@/services/wait'
import { useFrequentWords, withWordFirst } from './useFrequentWords'
import { useWordEditor } from './useWordEditor'
import { WordCandidates } from './WordCandidates'
import { WordSheets } from './WordSheets'

/**
 * How long keep waits for the first scroll before it saves. If it is too short, the new chip
 * springs in out of view.
 */
const SCROLLING_MS = 550
/**
 * Gives the new chip time to be laid out, so that the second scroll knows the new height.
 */
const LAYOUT_MS = 120

/** What the user says all the time, for drafts in their own voice: typed, or chosen from what the server has counted. */
export function ProfileWordsTab({ user, scroll }: { user: User; scroll: PageScroll }) {
  const { stone } = useColors()
  // Undefined until the query has data, which shows the box for typing, just as when proposals
  // aren't enabled.
  const { data: proposed } = useQuery(wordCandidatesQuery)
  const list = useFrequentWords(user)
  const editor = useWordEditor(list)
  // Picked once on mount, so the examples don't change between renders and are the same in the box
  // and in the sheets.
  const [examples] = useState(pickWordExamples)
  // The word kept last, whose chip alone gets the pop. Words added through the editor don't set
  // it.
  const [justKept, setJustKept] = useState<string | null>(null)

  // The saved words lie below the proposed ones: the new chip springs in once they are in view.
  const keep = async (word: string) => {
    scroll.toEnd()
    await wait(SCROLLING_MS)
    // Set before saving, so that the chip has its pop from the moment it is first drawn.
    setJustKept(word)
    // save returns a function that reports the outcome. It is called right away here, as no sheet
    // has to close first.
    const tellOutcome = list.save(withWordFirst(word))
    tellOutcome()
    await wait(LAYOUT_MS)
    // The added chip may have begun a new row and moved the end further down. This runs about 670
    // ms after the tap: 550 + 120.
    scroll.toEnd()
  }

  // One element used in both hints, so the two name the same reward.
  const reward = <Text style={styles.reward}>{`${WORD_REWARD_ML}ml`}</Text>
  return (
    <>
      <RiseStack>
        {proposed?.enabled ? (
          <>
            <EntryHint>
              {'내가 쓴 편지에서 실제로 자주 쓴 말이에요.\n'}
              남기고 싶은 말만 눌러 주세요. 남긴 말은 편지 초안에 내 말투로 살아나요. 하나 남길 때마다 벨루 {reward}, 열
              개까지 받을 수 있어요.
            </EntryHint>
            <WordCandidates userId={user.id} candidates={proposed.candidates} list={list} onKeep={keep} />
          </>
        ) : (
          <>
            <EntryHint>
              {'평소 입에 붙은 말이나 표현을 남겨보세요.\n편지 초안을 쓸 때 그 말투를 실제로 살려드려요.\n'}
              하나 남길 때마다 벨루 {reward}를 드려요. 열 개까지 받을 수 있어요. (최대 {MAX_FREQUENT_WORDS}개)
            </EntryHint>
            <ValueBox
              name="단어 추가"
              value=""
              placeholder={examples}
              numberOfLines={0}
              onPress={() => editor.open()}
            />
          </>
        )}
        <View style={styles.saved}>
          {proposed?.enabled && list.words.length > 0 && (
            <Text style={[styles.caption, { color: stone[500] }]}>남겨 둔 말 · 눌러서 고치거나 지울 수 있어요</Text>
          )}
          <NoteChips>
            {[...new Set(list.words)].map(word => (
              <NoteChip key={word} pop={word === justKept} onPress={() => editor.open(word)}>
                {word}
              </NoteChip>
            ))}
          </NoteChips>
        </View>
      </RiseStack>
      <WordSheets editor={editor} examples={examples} />
    </>
  )
}

const styles = StyleSheet.create({
  reward: { fontSize: 15, fontWeight: 500 },
  saved: { marginTop: pv(16) },
  caption: { marginTop: pv(16), fontSize: 14, lineHeight: 21 },
})
