/*
 * Lets the user settle who confirms and who may read, in one group of guardians and two of
 * readers, for the wills and for the vault. The groups appear together once people, guardians and
 * legacy are all known; until then `Awaiting` stands in their place. When the seal is opened, a
 * notice replaces the whole content.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { StillHereCard } from '@/components/legacy/alive/StillHereCard'
import { Lead } from '@/components/legacy/room/Lead'
import { SealOpened, useIsSealOpened } from '@/components/legacy/room/SealOpened'
import { GuardianGroup } from '@/components/legacy/trusted/GuardianGroup'
import { ReaderGroup } from '@/components/legacy/trusted/ReaderGroup'
import { readerCandidates } from '@/domain/legacy/trustedPeople'
import { useGuardians } from '@/services/legacy/guardianQueries'
import { useLegacy } from '@/services/legacy/legacyQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'

/** A save replaces its whole list, so nothing can be chosen here before the lists are known. */
export default function TrustedPeopleScreen() {
  // With `go=add` the guardian group receives a callback that clears the parameter. After that the
  // callback is no longer passed, so the request counts once.
  const { go } = useLocalSearchParams<{ go?: string }>()
  const isOpened = useIsSealOpened()
  const people = useRecipients()
  const guardians = useGuardians()
  const legacy = useLegacy()
  // Letters only help to pick out the candidates, so the page doesn't wait for them and starts
  // from an empty list.
  const { data: letters = [] } = useMessages()
  // Also runs before the people are known, on an empty list; that result never shows, as the
  // groups wait for `people.data`.
  const candidates = readerCandidates(people.data ?? [], letters)
  // Stays below the hooks: React needs the same hooks to run on every render, also on the one
  // where the seal turns out to be opened.
  if (isOpened) {
    return (
      <HeaderScreen title="믿는 사람">
        <SealOpened />
      </HeaderScreen>
    )
  }
  return (
    <HeaderScreen title="믿는 사람">
      <StillHereCard />
      <Lead>{'확인해 줄 사람과 열어볼 사람을\n미리 정해 둘 수 있어요.'}</Lead>
      {people.data && guardians.data && legacy.data ? (
        <View style={styles.groups}>
          <GuardianGroup
            guardians={guardians.data}
            people={people.data}
            candidates={candidates}
            onOpenedItself={go === 'add' ? () => router.setParams({ go: undefined }) : undefined}
          />
          <ReaderGroup group="willReaders" readers={legacy.data} candidates={candidates} />
          <ReaderGroup group="vaultReaders" readers={legacy.data} candidates={candidates} />
          {/* The vault stands in no menu: without this, whoever has chosen its readers looks for it in vain. */}
          <UnderlineButton onPress={() => router.push('/legacy/vault')} style={styles.vault}>
            자산 정리하러 가기
          </UnderlineButton>
        </View>
      ) : (
        <Awaiting queries={[people, guardians, legacy]} failure={'믿는 사람을\n불러오지 못했어요'} />
      )}
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({
  groups: { gap: pv(12) },
  vault: { alignSelf: 'flex-start', marginLeft: vs(22) },
})
