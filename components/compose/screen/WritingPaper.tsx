/*
 * Draws the draft from the message store as a sheet of paper, with title, body and enclosures.
 * Tapping a typed text opens one of two editor sheets, which report keystrokes to the autosave and
 * write to the draft on confirming. A handwritten body is opened on its own route instead. AI help
 * comes in from the parent, and is passed on to the title button and the reply card.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { askIfSealed } from '@/components/ai/askIfSealed'
import { Editable } from '@/components/compose/editor/Editable'
import { TextEditSheet } from '@/components/compose/editor/TextEditSheet'
import { ToolPill } from '@/components/compose/ToolPill'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { makeStyles } from '@/components/kit/notices/bannerStyles'
import { pv, vs } from '@/components/kit/scale'
import { BusyLabel } from '@/components/kit/states/BusyLabel'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, letterText, promptColorOf, radius, spacing, useColors } from '@/components/kit/theme'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { TitleLine } from '@/components/letters/text/TitleLine'
import { keyedTexts } from '@/domain/keyedTexts'
import { layoutTitle } from '@/domain/letters/text/titleLayout'
import { withCasualEge } from '@/domain/people/names'
import { TITLE_MAX } from '@/domain/records/letters/draft'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { noteTyping } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { EnclosedVoice, Enclosures } from './Enclosures'
import { ReplyCard } from './ReplyCard'
import type { AiHelp } from './useAiHelp'
import { useGreeted } from './useGreeted'

/**
 * Handed to layoutTitle as the room for a line, which leaves space for the button at the right. It
 * applies even while the button is not shown, so the title doesn't break differently once it
 * appears.
 */
const TITLE_BUDGET_BESIDE_BUTTON = 9

/**
 * Busy only while the title is what the AI is working on, not during its other tasks. The
 * accessible label stays the same while busy.
 */
function TitleButton({ hasTitle, ai }: { hasTitle: boolean; ai: AiHelp }) {
  const { btn, btnTxt } = makeStyles(useColors())
  const label = hasTitle ? '다른 제목' : '제목 추천'
  const isBusy = ai.running === 'title'
  return (
    <PressCard tension aria-label={label} aria-busy={isBusy} hitSlop={6} onPress={ai.proposeTitle} style={btn}>
      {isBusy ? <BusyLabel label={label} size={14} gap={4} textStyle={btnTxt} /> : <Text style={btnTxt}>{label}</Text>}
    </PressCard>
  )
}

/** What the AI wrote is kept beside what the user first made of it. */
function putTypedBody(body: string, linkPreview: LinkPreview | null) {
  // Everything is written in one update, based on the state of that moment. undefined in
  // draftAiNotesAppliedFor means that no AI draft is in play; null still counts as one. The first
  // edit by hand stores the body it replaces, and later edits leave that alone: with 힘내 edited to
  // 힘내! and then to 힘내!!, the original stays 힘내.
  useMessageStore.setState(({ draft, draftAiNotesAppliedFor, draftBodyHandEdited }) => ({
    draft: { ...draft, body, linkPreview, isPractice: false },
    ...(draftAiNotesAppliedFor !== undefined &&
      !draftBodyHandEdited && { draftBodyHandEdited: true, draftAiOriginalBody: draft.body ?? null }),
  }))
}

/** The sheet with the letter's title, body and media. A tap on a text opens it in the editor. */
export function WritingPaper({ ai }: { ai: AiHelp }) {
  const colors = useColors()
  // A fresh draft is an empty object, so title and body fall back to empty strings.
  const { title = '', body = '', linkPreview: card, recipients, postcard } = useMessageStore(store => store.draft)
  // A sealed letter goes without a card, and the server is not to hear of its link.
  const isSealed = useMessageStore(store => store.draftSeal !== null)
  const takesCard = !isSealed && !postcard
  // The card is withheld from both the paper and the editor while the letter is sealed or a
  // postcard; the draft itself is not changed here.
  const linkPreview = takesCard ? card : null
  const replyTo = useMessageStore(store => store.draftReplyTo)
  const setDraft = useMessageStore(store => store.setDraft)
  const greeted = useGreeted()
  // One value for both editors, so they can't be open together.
  const [editing, setEditing] = useState<'title' | 'body' | null>(null)

  const face = letterText(colors)
  const prompt = { color: promptColorOf(colors) }
  // With several readers the prompt speaks to the first.
  const [reader] = recipients ?? []
  const example = greeted ? `예: ${withCasualEge(greeted)} 고마웠던 일` : ''
  // The reader comes before the example; with neither a reader nor anyone greeted the prompt is
  // empty.
  const bodyPrompt = reader ? `${withCasualEge(reader)} 하고 싶은 말을 적어 보세요` : example
  // A body of nothing but spaces counts as empty: the prompt shows, and so does the reply card if
  // the letter is an answer.
  const hasBody = body.trim() !== ''
  // A handwritten body must not reach the text editor, so this switches off the tap on the body
  // and the title button, and brings up the button to the handwriting screen.
  const isTyped = !isHandwrittenBody(body)
  // Shared by both editors. The empty note takes the place of the title or body that onType last
  // noted, so the autosave doesn't go on holding text from a closed editor.
  const stopEditing = () => {
    noteTyping({})
    setEditing(null)
  }
  return (
    <View style={[styles.paper, { backgroundColor: colors.card }]}>
      {/* A postcard is named after its place. */}
      {(!postcard || title !== '') && (
        <>
          <View style={styles.head}>
            <Editable label="제목 쓰기" onPress={postcard ? undefined : () => setEditing('title')} style={styles.title}>
              {title.trim() ? (
                keyedTexts(layoutTitle(title, TITLE_BUDGET_BESIDE_BUTTON)).map(({ key, text }) => (
                  <TitleLine key={key} line={text} style={face.title} />
                ))
              ) : (
                <Text style={[face.title, prompt]}>제목</Text>
              )}
            </Editable>
            {hasBody && isTyped && !postcard && <TitleButton hasTitle={title.trim() !== ''} ai={ai} />}
          </View>
          <View style={[styles.rule, { backgroundColor: colors.hairlineStrong }]} />
        </>
      )}
      {replyTo && !hasBody && (
        <ReplyCard
          received={replyTo}
          from={reader?.name === replyTo.fromName ? reader : replyTo.fromName}
          onDraft={() => ai.draftReply(replyTo)}
        />
      )}
      {!isTyped && (
        <View style={styles.goOn}>
          <ToolPill
            onCard
            label="손글씨 이어서 쓰기"
            icon="brush-outline"
            onPress={() => router.navigate('/message/handwriting')}
          />
        </View>
      )}
      <Editable label="내용 쓰기" onPress={isTyped ? () => setEditing('body') : undefined} style={styles.body}>
        {hasBody ? (
          <LetterBody text={body} linkPreview={linkPreview} />
        ) : (
          <Text style={[face.body, prompt]}>{bodyPrompt}</Text>
        )}
      </Editable>
      {!postcard && <Enclosures />}
      <EnclosedVoice />

      <TextEditSheet
        visible={editing === 'title'}
        label="제목"
        value={title}
        placeholder="제목"
        textStyle={face.title}
        maxLength={TITLE_MAX}
        beforeAssist={askIfSealed}
        onType={title => noteTyping({ title })}
        onConfirm={title => setDraft({ title })}
        onClose={stopEditing}
      />
      <TextEditSheet
        visible={editing === 'body'}
        label="내용"
        value={body}
        placeholder={bodyPrompt}
        textStyle={face.body}
        linkPreviewEnabled={takesCard}
        linkPreview={linkPreview}
        beforeAssist={askIfSealed}
        onType={(body, linkPreview) => noteTyping({ body, linkPreview })}
        onConfirm={putTypedBody}
        onClose={stopEditing}
      />
    </View>
  )
}

/**
 * The body grows to fill the paper and has a minimum height, so even an empty letter offers a
 * large area to tap.
 */
const styles = StyleSheet.create({
  paper: {
    flexGrow: 1,
    marginHorizontal: spacing.lg,
    marginTop: pv(12),
    paddingHorizontal: vs(20),
    paddingVertical: pv(22),
    borderRadius: radius.xl,
    ...CARD_SHADOW,
  },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: vs(8) },
  title: { flex: 1 },
  rule: { height: 1, marginVertical: pv(16) },
  body: { flexGrow: 1, minHeight: vs(96) },
  goOn: { alignItems: 'flex-end', paddingBottom: vs(20) },
})
