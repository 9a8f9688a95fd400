/*
 * Shows the account's e-mail addresses as one entry: the primary address in a box, the others as
 * cards below it. The primary address and its verified flag come from the user passed in, the
 * others from the shared emails object. A tap calls emails.open, without an argument for the
 * primary address and with the address itself for another one. The sheet driven by that same
 * object then takes over.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { Entry, ValueBox } from '@/components/kit/fields/Entry'
import { CheckBadge } from '@/components/kit/pictures/CheckBadge'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import type { User } from '@/domain/records/account/user'
import type { Emails } from './useEmails'

/**
 * It has no press handler of its own, so on a card a tap on the pill counts as a tap on the card.
 */
function Pill({ label }: { label: string }) {
  const { soil } = useColors()
  return (
    <View style={[styles.pill, { backgroundColor: soil[100] }]}>
      <Text style={[styles.mark, { color: soil[700] }]}>{label}</Text>
    </View>
  )
}

/**
 * A hook is called inside the JSX, so this has to be rendered as a component and not called as a
 * plain function under a condition.
 */
const VerifiedBadge = () => (
  <View style={styles.verified}>
    <CheckBadge size={16} />
    <Text style={[styles.mark, { color: useColors().soil[700] }]}>인증됨</Text>
  </View>
)

/** The addresses that the account really has; what is only typed into the sheet never shows here. */
export function EmailEntry({ user: { email, emailVerified }, emails }: { user: User; emails: Emails }) {
  // An account without an address looks like one that is unverified: a null email gives the 미인증
  // pill, an empty box with its placeholder and no 대표 pill.
  const { card, stone } = useColors()
  return (
    <Entry
      title="이메일"
      aside={email && emailVerified ? <VerifiedBadge /> : <Pill label="미인증" />}
      hint="전화번호를 잃었을 때 계정·편지를 되찾는 방법이에요."
    >
      <ValueBox
        name="대표 이메일"
        value={email ?? ''}
        placeholder="이메일"
        mark={!!email && <Pill label="대표" />}
        onPress={() => emails.open()}
      />
      {emails.others.map(address => (
        <PressCard key={address} onPress={() => emails.open(address)} style={[styles.other, { backgroundColor: card }]}>
          <Text numberOfLines={1} style={[styles.address, { color: stone[500] }]}>
            {address}
          </Text>
          <Pill label="설정" />
        </PressCard>
      ))}
    </Entry>
  )
}

const styles = StyleSheet.create({
  pill: { marginLeft: vs(4), paddingVertical: 3, paddingHorizontal: vs(10), borderRadius: radius.full },
  verified: { flexDirection: 'row', alignItems: 'center', gap: vs(4), marginLeft: vs(4) },
  mark: { fontSize: 13, lineHeight: 19, fontWeight: 600 },
  other: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: pv(8),
    paddingVertical: pv(15),
    paddingHorizontal: vs(14),
    borderRadius: radius.md,
  },
  address: { flex: 1, fontSize: 19, fontWeight: 600 },
})
