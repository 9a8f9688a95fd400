/*
 * Draws the row above the letter: the way back, an undo while the AI help offers one, and the
 * pills that open the refining and preview sheets. The draft and its seal come live from the
 * message store, so an open preview follows each change. Both sheets stay mounted and are shown by
 * the one `sheet` state.
 */
import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DraftPreviewSheet } from '@/components/compose/preview/DraftPreviewSheet'
import { ToolPill } from '@/components/compose/ToolPill'
import { pv, vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { spacing } from '@/components/kit/theme'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { useMessageStore } from '@/stores/letters/message'
import { RefineSheet } from './RefineSheet'
import type { AiHelp } from './useAiHelp'

/** The way back, and the tools that concern the whole letter, each only while it has something to work on. */
export function ComposeHeader({ ai }: { ai: AiHelp }) {
  // Changes only the label of the way back, not where it leads.
  const { from } = useLocalSearchParams<{ from?: string }>()
  const draft = useMessageStore(store => store.draft)
  const isSealed = useMessageStore(store => store.draftSeal !== null)
  // One value for both sheets, so that two can't be open at once.
  const [sheet, setSheet] = useState<'refine' | 'preview' | null>(null)
  // A draft without a body counts as empty, and refining isn't offered for it, nor for blanks or a
  // handwritten body. The preview is offered even then.
  const { body = '' } = draft
  const close = () => setSheet(null)
  return (
    <View style={styles.header}>
      <NavBack label={from === 'home' ? '홈' : '쓰기'} />
      <View style={styles.tools}>
        {ai.undo && <ToolPill label="되돌리기" onPress={ai.undo} />}
        {body.trim() !== '' && !isHandwrittenBody(body) && (
          <ToolPill label="다듬기" onPress={() => setSheet('refine')} />
        )}
        <ToolPill label="미리보기" onPress={() => setSheet('preview')} />
      </View>
      <RefineSheet visible={sheet === 'refine'} onClose={close} ai={ai} />
      <DraftPreviewSheet visible={sheet === 'preview'} onClose={close} draft={draft} isSealed={isSealed} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', paddingHorizontal: spacing.lg, paddingVertical: pv(8) },
  tools: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: vs(6), marginLeft: vs(6) },
})
