import { Image, StyleSheet, View } from 'react-native'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { fonts, TEXT_ON_PHOTO, useColors } from '@/components/kit/theme'
import { withCasualEge } from '@/domain/people/names'
import { nameAvatar } from '@/services/people/avatars'

const NO_ONE = '수신자 미정'
const AVATARS_MAX = 3
const AVATAR = 24

function namesText([first, ...others]: readonly string[], suffix: string) {
  if (first === undefined) return NO_ONE
  if (others.length > 0) return `${first} 외 ${others.length}명${suffix}`
  return suffix === '에게' ? withCasualEge(first) : first + suffix
}

type Props = {
  names: readonly string[]
  /** One for each name; a missing one is drawn for the name. */
  avatars: readonly (string | null | undefined)[]
  suffix?: string
  compact?: boolean
  avatarSide?: 'left' | 'right'
  /** For a row that lies on a photo. */
  light?: boolean
  /** In place of the grey, for a row on a strong colour. */
  ink?: string
}

/** The people of a letter in one line: their first pictures, and the first name. It takes the room left in its row. */
export function RecipientRow({ names, avatars, suffix = '', compact, avatarSide = 'left', light, ink }: Props) {
  const { card, stone, soil } = useColors()
  const pictured = names.length > 0 ? names.slice(0, AVATARS_MAX) : [NO_ONE]
  const text = compact ? { fontSize: 13, color: ink ?? stone[400] } : { fontSize: 14, color: ink ?? stone[500] }
  return (
    <View style={[styles.row, avatarSide === 'right' && styles.fromRight]}>
      <View style={styles.avatars} aria-hidden>
        {pictured.map((name, i) => (
          <Image
            // biome-ignore lint/suspicious/noArrayIndexKey: two people may share a name
            key={i}
            source={{ uri: avatars[i] || nameAvatar(name) }}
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
        style={[text, { textAlign: avatarSide }, light && styles.light]}
      >
        {namesText(names, suffix)}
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
