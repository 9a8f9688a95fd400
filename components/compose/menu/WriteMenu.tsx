/*
 * Fills the write menu's sheet with a heading and two groups of tiles, or with an offer to
 * reconnect while the server is down. The ways and what happens on a choice come from the owner;
 * the recipient is read from the store and only changes the heading.
 */
import { StyleSheet, View } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { withCasualEge } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { useServerDown } from '@/services/app/features'
import { recipientAvatar } from '@/services/people/avatars'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { type Way, WayTiles } from './WayTiles'

/**
 * Width, height and, halved, the corner radius all derive from this, which keeps the picture a
 * circle.
 */
const AVATAR = vs(56)

function PresetRecipient({ person }: { person: Recipient }) {
  const { soil } = useColors()
  return (
    <View style={styles.head}>
      <RetryImage uri={recipientAvatar(person)} style={styles.avatar} />
      <Text role="heading" style={[styles.to, { color: soil[900] }]}>
        {withCasualEge(person)} 보내는 편지로 이어져요
      </Text>
    </View>
  )
}

type Props = { byHand: Way[]; withAi: Way[]; onChoose: (way: Way) => void }

/** What the write menu shows. */
export function WriteMenu({ byHand, withAi, onChoose }: Props) {
  const recipient = useComposeSheetStore(store => store.recipient)
  const { down, retry } = useServerDown()
  // Takes the place of the whole menu, ways by hand included, until the server is no longer
  // reported down.
  if (down) {
    return (
      <View style={styles.failure}>
        <ErrorState message={'연결을\n다시\n이어볼게요'} onAction={retry} />
      </View>
    )
  }
  // The heading stands outside the scroll view, so it stays in sight while the tiles scroll.
  return (
    <>
      {recipient ? <PresetRecipient person={recipient} /> : <BottomSheetPrompt>편지 쓰기</BottomSheetPrompt>}
      <ShadowScrollView gap={0} contentContainerStyle={styles.groups}>
        <WayTiles heading="직접 쓰기" ways={byHand} isLarge onChoose={onChoose} />
        <WayTiles heading="AI와 함께 쓰기" ways={withAi} onChoose={onChoose} />
      </ShadowScrollView>
    </>
  )
}

/**
 * `failure` has a height of its own, since there are no tiles then to give the sheet its size.
 */
const styles = StyleSheet.create({
  failure: { height: vs(360) },
  head: { alignItems: 'center', gap: vs(12), paddingBottom: pv(28) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  to: { fontSize: 18, lineHeight: 26, fontWeight: 600, textAlign: 'center' },
  groups: { gap: pv(20) },
})
