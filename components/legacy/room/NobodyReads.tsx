/*
 * Warns that a piece of writing would reach nobody, and leads to the page where that can be
 * changed. It weighs the readers of one group and the guardians against the user's people, and
 * draws nothing when there is at least one reader who can be reached and one guardian who isn't
 * lost.
 */
import { router } from 'expo-router'
import { StyleSheet } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { peopleOf, whyUnreached } from '@/domain/legacy/trustedPeople'
import type { Readers } from '@/domain/records/legacy/legacy'
import { useGuardians } from '@/services/legacy/guardianQueries'
import { useLegacy } from '@/services/legacy/legacyQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { Panel } from './Panel'

type Props = {
  group: keyof Readers
  /** Closes what this stands in, before the page opens on which that is mended. */
  leave?: () => void
}

/** Says that what was written would reach nobody, as long as nobody can open it or confirm the user's death. */
export function NobodyReads({ group, leave }: Props) {
  const { soil } = useColors()
  const own = useAuthStore(({ user }) => user)
  const { data: readers } = useLegacy()
  const { data: guardians } = useGuardians()
  const { data: people } = useRecipients()
  // Waits for all three lists, since a missing one would look like having nobody and flash a false
  // warning.
  if (!readers || !guardians || !people) return null
  const hasReader = peopleOf(readers[group], people).some(person => !whyUnreached(person, own))
  if (hasReader && guardians.some(({ isLost }) => !isLost)) return null

  // A missing reader is named first. If both are missing, the guardian's turn comes only once a
  // reader is there, and only then does the page get `go: 'add'`.
  const [whom, name, params] = hasReader
    ? ['내가 떠난 걸 확인해 줄', '확인인', { go: 'add' }]
    : ['열어 볼', '열람인', undefined]
  // `leave` has to run before the push, so that what this stands in is closed when the page opens.
  const mend = () => {
    leave?.()
    router.push({ pathname: '/legacy/disclosure', params })
  }
  return (
    <Panel>
      <Text style={[styles.text, { color: soil[900] }]}>
        {`아직 ${whom} 사람이 없어서\n아무에게도 전해지지 않아요`}
      </Text>
      <UnderlineButton onPress={mend} style={styles.mend}>
        {`${name} 정하기`}
      </UnderlineButton>
    </Panel>
  )
}

const styles = StyleSheet.create({
  text: { fontSize: 17, lineHeight: 25, fontWeight: 700 },
  mend: { alignSelf: 'flex-start' },
})
