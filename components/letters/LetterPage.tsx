/*
 * Lays out one letter for reading: title, text, photos, date and signature on a sheet of paper,
 * with room for further content beneath it. Until the letter is there, the same screen shows a
 * spinner or, after a failure, an error that can be retried.
 */
import type { ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import type { Attachment } from '@/domain/records/media'
import { formatWrittenAt } from '@/domain/time/dateTexts'

type Props = {
  back: string
  /**
   * Undefined stands for a letter that has not arrived, be it still loading or failed; isError
   * tells the two apart.
   */
  letter: { title: string; body: string; attachments?: Pick<Attachment, 'type' | 'url'>[] } | undefined
  writtenAt: string | undefined
  /** Whose name stands under it. */
  signedBy: string
  /**
   * Looked at only while there is no letter, so one that is already here stays readable when a
   * later load fails.
   */
  isError: boolean
  onRetry: () => void
  /**
   * Drawn under the paper, and left out while the letter is missing.
   */
  children?: ReactNode
}

/** A letter opened to be read. */
export function LetterPage({ back, letter, writtenAt, signedBy, isError, onRetry, children }: Props) {
  const { card, soil, stone } = useColors()
  if (!letter) {
    return (
      <Screen back={back}>
        <View style={styles.waiting}>
          {isError ? <ErrorState message={'편지를\n펼치지\n못했어요'} onAction={onRetry} /> : <Spinner size={42} />}
        </View>
      </Screen>
    )
  }
  const ink = { color: soil[900] }
  // Attachments of other types are not drawn here, and a letter without attachments gives an empty
  // list. The url is also the key of each picture, so it should not occur twice in one letter.
  const photos = letter.attachments?.filter(({ type }) => type === 'photo') ?? []
  return (
    <Screen back={back}>
      <View style={[styles.paper, { backgroundColor: card }]}>
        <Text role="heading" style={[styles.title, ink]}>
          {letter.title || '제목 없음'}
        </Text>
        <Text style={[styles.body, ink]} selectable>
          {letter.body}
        </Text>
        {photos.map(({ url }) => (
          <Image key={url} source={{ uri: url }} style={styles.photo} accessibilityLabel="편지에 담긴 사진" />
        ))}
        <View style={styles.end}>
          {writtenAt && <Text style={[styles.date, { color: stone[500] }]}>{formatWrittenAt(writtenAt)}에</Text>}
          <Text style={[styles.name, ink]}>{signedBy}</Text>
        </View>
      </View>
      {children}
    </Screen>
  )
}

const styles = StyleSheet.create({
  waiting: { minHeight: vs(560), alignItems: 'center', justifyContent: 'center' },
  paper: { marginTop: pv(20), borderRadius: radius.xl, paddingHorizontal: vs(26), paddingVertical: pv(36) },
  title: { fontFamily: fonts.letterBold, fontSize: 24, lineHeight: 34 },
  body: { fontFamily: fonts.letter, fontSize: 18, lineHeight: 34, marginTop: pv(24) },
  photo: { width: '100%', aspectRatio: 1, borderRadius: radius.md, marginTop: pv(20) },
  end: { alignItems: 'flex-end', gap: 4, marginTop: pv(40) },
  date: { fontFamily: fonts.letter, fontSize: 14 },
  name: { fontFamily: fonts.letterBold, fontSize: 17 },
})
