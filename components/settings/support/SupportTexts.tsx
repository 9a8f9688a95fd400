/*
 * Shows the title and body of a support message in two boxes and edits each in a sheet of its own.
 * The parent owns both texts and gets them on confirming; this component keeps only which sheet is
 * open and the link preview of the body.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { Editable } from '@/components/compose/editor/Editable'
import { TextEditSheet } from '@/components/compose/editor/TextEditSheet'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { letterText, promptColorOf, radius, useColors } from '@/components/kit/theme'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { TitleLine } from '@/components/letters/text/TitleLine'
import { keyedTexts } from '@/domain/keyedTexts'
import { layoutTitle } from '@/domain/letters/text/titleLayout'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'

type Props = {
  title: string
  body: string
  bodyPrompt: string
  onTitle: (title: string) => void
  onBody: (body: string) => void
}

/** Title and body, set like those of a letter. A tap on either opens it in the editor. */
export function SupportTexts({ title, body, bodyPrompt, onTitle, onBody }: Props) {
  const colors = useColors()
  // Kept here because `onBody` passes on the text alone. The parent never sees the card, and it is
  // gone once this component unmounts.
  const [linkPreview, setLinkPreview] = useState<LinkPreview | null>(null)
  // One value for both sheets, so they can't be open together.
  const [editing, setEditing] = useState<'title' | 'body' | null>(null)
  const face = letterText(colors)
  const box = [styles.box, { backgroundColor: colors.card }]
  const prompt = { color: promptColorOf(colors) }
  // Trimming only decides whether the prompt is shown. A title of three spaces shows the prompt,
  // yet `title` itself stays as typed, and the sheet opens with those spaces.
  return (
    <>
      <Editable label="제목 쓰기" onPress={() => setEditing('title')} style={box}>
        {title.trim() ? (
          keyedTexts(layoutTitle(title)).map(({ key, text }) => <TitleLine key={key} line={text} style={face.title} />)
        ) : (
          <Text style={[face.title, prompt]}>제목</Text>
        )}
      </Editable>
      <Editable label="내용 쓰기" onPress={() => setEditing('body')} style={[box, styles.body]}>
        {body.trim() ? (
          <LetterBody text={body} linkPreview={linkPreview} />
        ) : (
          <Text style={[face.body, prompt]}>{bodyPrompt}</Text>
        )}
      </Editable>
      <TextEditSheet
        visible={editing === 'title'}
        label="제목"
        value={title}
        placeholder={'제목\n줄바꿈도\n할 수 있어요'}
        textStyle={face.title}
        textLeftInset={20}
        onConfirm={onTitle}
        onClose={() => setEditing(null)}
      />
      <TextEditSheet
        visible={editing === 'body'}
        label="내용"
        value={body}
        placeholder={bodyPrompt}
        textStyle={face.body}
        linkPreviewEnabled
        linkPreview={linkPreview}
        onConfirm={(text, card) => {
          // Text and card come from the same confirmation and are set together, or the new body
          // would be drawn with the card of the old one.
          onBody(text)
          setLinkPreview(card)
        }}
        onClose={() => setEditing(null)}
      />
    </>
  )
}

/**
 * The minimum height keeps the body box large to tap even while it holds only the prompt.
 */
const styles = StyleSheet.create({
  box: { paddingVertical: pv(18), paddingHorizontal: vs(20), borderRadius: radius.lg },
  body: { minHeight: 360, marginTop: pv(10) },
})
