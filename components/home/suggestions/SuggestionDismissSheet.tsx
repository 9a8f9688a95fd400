/*
 * Lets the user say why a suggestion should go, either from a short list or in words of their own.
 * One sheet holds two steps: the list, and an input that replaces it while `typed` is a string.
 * Words that are taken become the label of the last option and choose a given kind, and confirming
 * hands over that kind alone. The choice and the step are cleared when the sheet has closed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { CheckBadge } from '@/components/kit/pictures/CheckBadge'
import { hs, pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import type { DismissKind } from '@/domain/suggestions/suggestedLetter'

const MAX_REASON_LENGTH = 60
/**
 * Being a Record over DismissKind, it makes a newly added kind a type error until that kind has a
 * label here.
 */
const LABELS: Record<DismissKind, string> = {
  photo: '이 사진이 마음에 안 들어요',
  phrase: '이 문구가 마음에 안 들어요',
  mismatch: '내용과 받는 사람이 맞지 않아요',
  later: '오늘 말고 다음에 다시 제안해 줘요',
}

function Option({ label, isChosen, onPress }: { label: string; isChosen: boolean; onPress: () => void }) {
  const { card, sage, soil, white } = useColors()
  // The base style already has a transparent border of the same width, so choosing an option
  // colours the border without changing its size.
  const look = isChosen ? { backgroundColor: card, borderColor: sage[500] } : { backgroundColor: soil[25] }
  return (
    <PressCard role="checkbox" aria-checked={isChosen} onPress={onPress} style={[styles.option, look]}>
      <Text numberOfLines={1} style={[styles.label, { color: soil[900] }]}>
        {label}
      </Text>
      {isChosen && <CheckBadge size={20} bg={sage[500]} mark={white} />}
    </PressCard>
  )
}

type Props = { visible: boolean; hasPhoto: boolean; onClose: () => void; onConfirm: (kind: DismissKind) => void }

/** Asks why a suggestion isn't wanted. A reason in the user's own words counts as the nearest of the given ones. */
export function SuggestionDismissSheet({ visible, hasPhoto, onClose, onConfirm }: Props) {
  const [chosen, choose] = useState<DismissKind | null>(null)
  // Trimmed, and empty until the user has given one. Pressing the last option copies it into
  // `typed`; even the empty string opens the input, because only null means the list.
  const [reason, setReason] = useState('')
  /** Null while the list shows. */
  const [typed, setTyped] = useState<string | null>(null)
  // A suggestion with a photo can be turned down for the photo or put off; one without can be
  // turned down for its wording or its recipient instead.
  const kinds: DismissKind[] = hasPhoto ? ['photo', 'later'] : ['phrase', 'mismatch', 'later']
  const reasonKind = hasPhoto ? 'photo' : 'mismatch'
  const isReasonChosen = chosen === reasonKind && reason !== ''

  // The keyboard's submit key comes here too, past the disabled button, so blank input has to be
  // refused again. With a photo, "  too dark " is kept as "too dark", the kind becomes 'photo',
  // and the list returns.
  const takeReason = () => {
    if (!typed?.trim()) return
    setReason(typed.trim())
    choose(reasonKind)
    setTyped(null)
  }
  // Handed over as onClosed and not as onClose. Setting `typed` to null makes the next opening
  // begin with the list.
  const reset = () => {
    choose(null)
    setTyped(null)
  }
  return (
    <BottomSheet tone="home" visible={visible} onClose={onClose} onClosed={reset}>
      <BottomSheetPrompt>이 제안을 어떻게 할까요?</BottomSheetPrompt>
      {typed === null ? (
        <>
          <View style={styles.options}>
            {kinds.map(kind => (
              <Option
                key={kind}
                label={LABELS[kind]}
                isChosen={chosen === kind}
                onPress={() => choose(chosen === kind ? null : kind)}
              />
            ))}
            <Option
              label={reason || '그 외'}
              isChosen={isReasonChosen}
              onPress={() => (isReasonChosen ? choose(null) : setTyped(reason))}
            />
          </View>
          <BottomSheetButton disabled={!chosen} onPress={() => chosen && onConfirm(chosen)}>
            확인
          </BottomSheetButton>
        </>
      ) : (
        <>
          <BottomSheetInput
            autoFocus
            placeholder="어떤 점이 아쉬웠는지 적어주세요"
            maxLength={MAX_REASON_LENGTH}
            value={typed}
            onChangeText={setTyped}
            onSubmitEditing={takeReason}
          />
          <BottomSheetButton disabled={!typed.trim()} onPress={takeReason}>
            확인
          </BottomSheetButton>
        </>
      )}
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  options: { gap: pv(8), marginBottom: pv(20) },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(8),
    minHeight: pv(60),
    paddingHorizontal: hs(18),
    borderRadius: radius.lg,
    borderWidth: 1.5,
    borderColor: 'transparent',
  },
  label: { flex: 1, fontSize: 16, fontWeight: 600 },
})
