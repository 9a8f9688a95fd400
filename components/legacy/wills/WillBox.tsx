/*
 * Draws one addressee as a pressable square card: whom the will is for, that person's picture and
 * a line on its state. The state comes from two facts worked out here, whether there is any text
 * and whether there is a sealing time, and missing text outranks the time.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { SQUARE_CARD } from '@/components/kit/scrolling/squareCards'
import { Text } from '@/components/kit/text/Text'
import { letterText, radius, useColors } from '@/components/kit/theme'
import type { Addressee } from '@/domain/legacy/willBoxes'
import { withCasualEge } from '@/domain/people/names'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { recipientAvatar } from '@/services/people/avatars'
import { SealLine } from './SealLine'

/** Whom a will is for, and how far it has come. Its words don't show here. */
export function WillBox({ person, will, onPress }: Addressee & { onPress: () => void }) {
  const colors = useColors()
  // No will, an empty one and one of spaces alone all count as blank: trim turns '  ' into '', and
  // undefined is falsy too.
  const isBlank = !will?.willText.trim()
  const sealedAt = will?.willSealedAt
  // These words are for a will with text; the line below has its own for a blank one.
  const sealing = sealedAt ? `${formatFullDateTime(sealedAt)} 봉인` : '아직 봉인 전이에요'
  return (
    <PressCard onPress={onPress} style={[SQUARE_CARD, { backgroundColor: colors.card }]}>
      <View style={styles.top}>
        <Text style={[letterText(colors).title, styles.title, isBlank && { color: colors.stone[400] }]}>
          {withCasualEge(person)}
        </Text>
        <RetryImage uri={recipientAvatar(person)} style={styles.avatar} />
      </View>
      <SealLine chip="봉인" isDone={!!sealedAt} isGreyed={isBlank}>
        {isBlank ? '아직 작성 전이에요' : sealing}
      </SealLine>
    </PressCard>
  )
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: vs(12) },
  title: { flexShrink: 1, marginTop: vs(6) },
  avatar: { width: vs(52), height: vs(52), borderRadius: radius.full },
})
