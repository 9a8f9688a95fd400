import { Image, StyleSheet, View } from 'react-native'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { fonts, TEXT_ON_PHOTO, useColors } from '@/components/kit/theme'
import { nameAvatar } from '@/services/people/avatars'

const NO_ONE = '수신자 미정'
const AVATARS_MAX = 3
const AVATAR = 24

type Props = {
  /** To or from whom it is. Without any it says that nobody is chosen yet. */
  text: string | undefined
  avatars: readonly string[]
  compact?: boolean
  avatarSide?: 'left' | 'right'
  /** For a row that lies on a photo. */
  light?: boolean
  /** In place of the grey, for a row on a strong colour. */
  ink?: string
}

/** The people of a letter in one line, behind their first pictures. It takes the room left in its row. */
export function RecipientRow({ text = NO_ONE, avatars, compact, avatarSide = 'left', light, ink }: Props) {
  const { card, stone, soil } = useColors()
  const pictured = avatars.length > 0 ? avatars.slice(0, AVATARS_MAX) : [nameAvatar(NO_ONE)]
  const look = compact ? { fontSize: 13, color: ink ?? stone[400] } : { fontSize: 14, color: ink ?? stone[500] }
  return (
    <View style={[styles.row, avatarSide === 'right' && styles.fromRight]}>
      <View style={styles.avatars} aria-hidden>
        {pictured.map((uri, i) => (
          <Image
            // biome-ignore lint/suspicious/noArrayIndexKey: two people may have the same picture
            key={i}
            source={{ uri }}
            resizeMethod="resize"
            fadeDuration={0}
            style={[
              styles.avatar,
              { backgroundColor: soil[75] },
              i > 0 && styles.overlapping,
              !light && { borderWidth: 1.5, borderColor: card },
            ]}
          />
        ))}
      </View>
      <MarqueeText
        shrinkWhenFits
        startDelay={1000}
        laps={2}
        fadeColor={light || ink ? undefined : card}
        style={[look, { textAlign: avatarSide }, light && styles.light]}
      >
        {text}
      </MarqueeText>
    </View>
  )
}

const styles = StyleSheet.create({
  // A face and a syllable or two, whatever else is in the row.
  row: { flex: 1, minWidth: 60, flexDirection: 'row', alignItems: 'center', gap: 6 },
  fromRight: { flexDirection: 'row-reverse' },
  avatars: { flexDirection: 'row' },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  overlapping: { marginLeft: -8 },
  light: { fontFamily: fonts.semibold, ...TEXT_ON_PHOTO },
})
