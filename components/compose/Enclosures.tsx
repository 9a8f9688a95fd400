/*
 * Lays a draft's link preview and attachments in one row that scrolls sideways, each with a button
 * to take it out. It keeps no state of its own: what is shown comes from the letter, and a removal
 * is reported through onChange. That call carries just the field that changed, so the caller has
 * to merge it into the draft and must not replace the draft with it.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import type { Attachment } from '@/domain/records/media'
import type { ComposeDraft } from '@/domain/records/message'

/**
 * Tiles and the link box share this height, which keeps the row even.
 */
const SIDE = vs(72)

/**
 * Keyed by an attachment's type. The name goes into the label of the remove button and the icon
 * stands for media without a picture, so a new type needs an entry here.
 */
const KINDS = {
  photo: { name: '사진', icon: 'image' },
  video: { name: '영상', icon: 'videocam' },
  audio: { name: '목소리', icon: 'mic' },
} as const

/**
 * The cross is 22 wide, and the hit slop of 10 on each side makes 42 to touch. It hangs 8 outside
 * the corner of its parent, for which the row's top and right padding leave room.
 */
function RemoveButton({ label, onPress }: { label: string; onPress: () => void }) {
  const { soil, card } = useColors()
  return (
    <Pressable role="button" aria-label={label} hitSlop={10} onPress={onPress} style={styles.remove}>
      <View style={[styles.cross, { backgroundColor: soil[900] }]}>
        <FontIcon name="close" size={14} color={card} />
      </View>
    </Pressable>
  )
}

function Medium({ item: { type, url, thumbUrl } }: { item: Attachment }) {
  const { soil } = useColors()
  // A photo without a thumbnail loads its full picture. With one, the full picture is still handed
  // over as the fallback.
  if (type === 'photo') return <RetryImage uri={thumbUrl ?? url} fallbackUri={url} style={styles.tile} />
  return (
    <View style={[styles.tile, styles.centre, { backgroundColor: soil[50] }]}>
      <FontIcon name={KINDS[type].icon} size={vs(26)} color={soil[500]} />
    </View>
  )
}

type Props = { letter: ComposeDraft; onChange: (fields: ComposeDraft) => void }

/** What lies in the letter besides its text. Each piece can be taken out. */
export function Enclosures({ letter: { linkPreview, attachments = [] }, onChange }: Props) {
  const { soil, stone } = useColors()
  // An empty scroll view would still take up its padding, so nothing at all is drawn.
  if (!linkPreview && attachments.length === 0) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.items}
    >
      {linkPreview && (
        <View style={[styles.link, { backgroundColor: soil[25] }]}>
          {linkPreview.image && <RetryImage uri={linkPreview.image} style={styles.tile} />}
          <View style={styles.linkText}>
            <Text numberOfLines={2} style={[styles.linkTitle, { color: soil[900] }]}>
              {linkPreview.title}
            </Text>
            <Text numberOfLines={1} style={[styles.domain, { color: stone[500] }]}>
              {linkPreview.domain}
            </Text>
          </View>
          <RemoveButton label="링크 빼기" onPress={() => onChange({ linkPreview: null })} />
        </View>
      )}
      {attachments.map(item => (
        <View key={item.id}>
          <Medium item={item} />
          <RemoveButton
            label={`${KINDS[item.type].name} 빼기`}
            onPress={() => onChange({ attachments: attachments.filter(({ id }) => id !== item.id) })}
          />
        </View>
      ))}
    </ScrollView>
  )
}

/**
 * A ScrollView grows by default, so flexGrow 0 keeps the row at its content's height. Before
 * scaling, a link with a picture leaves 236 - 72 = 164 for the text, and 134 after its padding,
 * hence the limits on its lines.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  items: { gap: vs(12), paddingTop: vs(10), paddingRight: vs(8) },
  tile: { width: SIDE, height: SIDE, borderRadius: radius.md },
  centre: { alignItems: 'center', justifyContent: 'center' },
  link: { flexDirection: 'row', width: vs(236), height: SIDE, borderRadius: radius.md },
  linkText: { flex: 1, justifyContent: 'center', gap: vs(2), paddingLeft: vs(12), paddingRight: vs(18) },
  linkTitle: { fontSize: 14, lineHeight: 19, fontWeight: 600 },
  domain: { fontSize: 12 },
  remove: { position: 'absolute', top: -vs(8), right: -vs(8) },
  cross: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
})
