/*
 * Lists what was learned from letters to one self, and lets the user correct or remove each item
 * and open a summary. useLearned supplies the record along with its own view of progress and
 * failure, which decide between the status, the failure notice and the list. Pressing an item puts
 * it into state, which opens the correcting sheet; saving or removing there goes through one
 * mutation. The summary sheet has its own flag and gets its text from the record's voice digest.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { Entry } from '@/components/kit/fields/Entry'
import { NoteEntry } from '@/components/kit/fields/NoteEntry'
import { FadeUpView } from '@/components/kit/motion/FadeUp'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { Text } from '@/components/kit/text/Text'
import { radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { LearnedFailure } from '@/components/learned/LearnedFailure'
import { LearningStatus } from '@/components/learned/LearningStatus'
import { useLearned } from '@/components/learned/useLearned'
import { voiceSections } from '@/domain/media/voiceSections'
import type { SelfLearned, SelfLearnedItem } from '@/domain/records/learned/selfLearned'
import { selfLearnedQuery, useCorrectSelfLearned } from '@/services/learned/selfLearnedQueries'
import { ProfileSummarySheet } from './ProfileSummarySheet'

/**
 * Picks the hint by the first case that fits, so the order matters. No record yet, a failed load
 * or existing items give the general text. With no items, learning "running" and letterCount 1,
 * the learning line wins over the line for letters that have told nothing yet; with "idle" and 3
 * letters the latter is shown, and with 0 letters the invitation to write.
 */
function hintOf(learned: SelfLearned | undefined, label: string) {
  if (!learned || learned.items.length > 0) {
    return `${label}에게 쓴 편지에서 알게 된 것이에요.\n답장을 쓸 때 참고해요. 틀린 건 고치거나 지워 주세요.`
  }
  if (learned.learning !== 'idle') return `${label}에게 쓴 편지에서 알게 된 것을 정리하고 있어요.`
  if (learned.letterCount > 0) return '편지를 읽고 정리하는 중이에요. 잠시 뒤에 다시 확인해 주세요.'
  return `${label}에게 편지를 쓰면 여기에 하나씩 쌓여요.\n편지를 주고받을수록 더 나다워져요.`
}

type Props = {
  /** "now" for the present self, else the id of the persona. */
  personaKey: string
  label: string
  avatarUri: string
}

/** What the user's letters to one of their own selves tell. */
export function SelfLearnedSection({ personaKey, label, avatarUri }: Props) {
  const { card, soil, stone } = useColors()
  // This learning is not the same as learned.learning: when the server goes on saying "running"
  // for too long, the hook's value still becomes "idle", and items already known are shown. Gating
  // the list on the record's own field would keep them hidden.
  const { learned, learning, hasFailed, retry } = useLearned(selfLearnedQuery(personaKey))
  const { mutate: correct } = useCorrectSelfLearned(personaKey)
  // The chosen item is both the content of the correcting sheet and the sign that it is open; null
  // closes it.
  const [edited, edit] = useState<SelfLearnedItem | null>(null)
  const [isSummaryOpen, setSummaryOpen] = useState(false)
  // Only a record that says the feature is closed hides the section. While there is no record,
  // title and hint stay, with the status or the failure below them. The check must follow the
  // hooks, which have to run in the same order on every render.
  if (learned && !learned.enabled) return null

  const summaryTitle = `${label}에 대한 정리`
  // A string corrects the item and null removes it. The sheet closes at once without waiting for
  // the answer, so a refusal has to be told elsewhere, as the toast does.
  const finish = (id: string, text: string | null) => {
    correct({ id, text })
    edit(null)
  }
  // The summary card needs only a voice in the record, so it can stand there while learning still
  // runs. The items wait for "idle". Without a voice the digest falls back to an empty string, so
  // that the closed summary sheet can still be rendered.
  return (
    <>
      <Entry
        title="편지에서 기억해 둔 것"
        aside={<SparkleIcon size={20} color={SPARKLE_COLOR} />}
        hint={hintOf(learned, label)}
      >
        {learned?.voice && (
          <FadeUpView>
            <PressCard onPress={() => setSummaryOpen(true)} style={[styles.summary, { backgroundColor: card }]}>
              <Text numberOfLines={1} style={[styles.summaryTitle, { color: soil[900] }]}>
                {summaryTitle}
              </Text>
              <View style={[styles.show, { backgroundColor: soil[100] }]}>
                <Text style={[styles.showText, { color: soil[700] }]}>보기</Text>
              </View>
            </PressCard>
          </FadeUpView>
        )}
        {hasFailed ? (
          <LearnedFailure message={'기억을\n꺼내지 못했어요'} onRetry={retry} />
        ) : (
          <LearningStatus state={learning} />
        )}
        {learning === 'idle' && learned && learned.items.length > 0 && (
          <FadeUpView style={styles.items}>
            {learned.items.map(item => (
              <PressCard key={item.id} onPress={() => edit(item)} style={[styles.item, { backgroundColor: card }]}>
                <Text style={[styles.text, { color: soil[900] }]}>{item.text}</Text>
                <Text style={[styles.tag, { color: stone[500] }]}>
                  {item.kind === 'told' ? '편지로 전해 들은 지금의 일' : `${label}의 이야기`}
                  {item.edited && ' · 내가 고침'}
                </Text>
              </PressCard>
            ))}
          </FadeUpView>
        )}
      </Entry>
      <SheetAbout about={edited} onClose={() => edit(null)}>
        {({ id, text }) => (
          <>
            <BottomSheetPrompt>배운 것 고치기</BottomSheetPrompt>
            <NoteEntry
              name="배운 것"
              note={text}
              minLength={2}
              maxLength={80}
              onSave={text => finish(id, text)}
              saveLabel="고치기"
              onRemove={() => finish(id, null)}
              removeLabel="지우기"
            />
          </>
        )}
      </SheetAbout>
      <ProfileSummarySheet
        visible={isSummaryOpen}
        onClose={() => setSummaryOpen(false)}
        avatarUri={avatarUri}
        title={summaryTitle}
        sections={voiceSections(learned?.voice?.digest ?? '')}
      />
    </>
  )
}

/**
 * The summary title takes the free width and is cut to one line, so a long label can't push the
 * button out of the card.
 */
const styles = StyleSheet.create({
  summary: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    marginBottom: pv(10),
    paddingVertical: pv(16),
    paddingHorizontal: vs(18),
    borderRadius: radius.lg,
  },
  summaryTitle: { flex: 1, fontSize: 17, lineHeight: 25, fontWeight: 600 },
  show: { paddingVertical: pv(6), paddingHorizontal: vs(12), borderRadius: radius.full },
  showText: { fontSize: 14, lineHeight: 20, fontWeight: 600 },
  items: { gap: vs(10) },
  item: { gap: pv(6), paddingVertical: pv(16), paddingHorizontal: vs(18), borderRadius: radius.lg },
  text: { fontSize: 19, lineHeight: 28, fontWeight: 600 },
  tag: { fontSize: 14, lineHeight: 20 },
})
