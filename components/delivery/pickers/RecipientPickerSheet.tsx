/*
 * Shows a titled sheet with a row of portraits that scrolls sideways, and hands the tapped person
 * to `done`, the function that `PickerSheet` gives its children. No choice is held here: the mark
 * follows `selectedId` from the caller, and there is no button to confirm with.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SelectableAvatar } from '@/components/kit/chips/SelectableAvatar'
import { type PickerProps, PickerSheet } from '@/components/kit/pickers/PickerSheet'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv } from '@/components/kit/scale'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { PostcardWordContext } from '@/components/kit/text/postcardWords'
import { spacing, useColors } from '@/components/kit/theme'
import type { Recipient } from '@/domain/records/people/recipient'
import { recipientAvatar } from '@/services/people/avatars'

/**
 * Both the avatar's size and the width of the column with the name. The picture is 90 wide, which
 * leaves (96 - 90) / 2 = 3 on each side when it is centred.
 */
const WIDTH = 96

/**
 * The choice is told in several ways at once: by the avatar's ring state, by a bolder and darker
 * name, and to screen readers by `aria-current` and the selected state. All of them hang on
 * `isChosen`, so they can't disagree.
 */
function Portrait({ person, isChosen, onPress }: { person: Recipient; isChosen: boolean; onPress: () => void }) {
  const { card, soil } = useColors()
  return (
    <Pressable
      role="button"
      aria-label={person.name}
      aria-current={isChosen}
      accessibilityState={{ selected: isChosen }}
      onPress={onPress}
      style={({ pressed }) => [styles.person, pressed && styles.pressed]}
    >
      <SelectableAvatar size={WIDTH} selected={isChosen}>
        <RetryImage uri={recipientAvatar(person)} style={styles.picture} />
      </SelectableAvatar>
      <MarqueeText
        fill={false}
        startDelay={1000}
        laps={2}
        fadeColor={card}
        style={[styles.name, isChosen ? { fontWeight: 700, color: soil[900] } : { color: soil[600] }]}
      >
        {person.name}
      </MarqueeText>
    </Pressable>
  )
}

/**
 * Without a `selectedId` no person's id matches, and no portrait is marked.
 */
type Props = PickerProps<Recipient> & { title: string; recipients: Recipient[]; selectedId?: string }

/** Picks one of a few people: a tap on a portrait is the choice. */
export function RecipientPickerSheet({ title, recipients, selectedId, ...sheet }: Props) {
  // Added to the row's content, so that it clears the inset at the bottom of the screen: an inset
  // of 34 gives 58, and none still leaves 24.
  const paddingBottom = useSafeAreaInsets().bottom + 24
  return (
    <PickerSheet label={title} maxHeight="70%" spaceUnderHandle={pv(24)} {...sheet}>
      {done => (
        <>
          <BottomSheetPrompt>{title}</BottomSheetPrompt>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={[styles.row, { paddingBottom }]}
          >
            <PostcardWordContext value={false}>
              {recipients.map(person => (
                <Portrait
                  key={person.id}
                  person={person}
                  isChosen={person.id === selectedId}
                  onPress={() => done(person)}
                />
              ))}
            </PostcardWordContext>
          </ScrollView>
        </>
      )}
    </PickerSheet>
  )
}

/**
 * `flexGrow` stretches the row to at least the width of the scroll view, which is what lets
 * `justifyContent` centre a few portraits. Without it they would sit at the start. More than fit
 * simply scroll.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'center', gap: 6, paddingHorizontal: spacing.lg },
  person: { width: WIDTH, gap: pv(8) },
  pressed: { opacity: 0.8 },
  picture: { width: 90, height: 90, borderRadius: 45 },
  name: { fontSize: 13, lineHeight: 20, textAlign: 'center' },
})
