/*
 * Shows the form and the list of vault items under a short explanation. Once the seal is opened, a
 * notice replaces both, while the explanation stays.
 */
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { StillHereCard } from '@/components/legacy/alive/StillHereCard'
import { Lead } from '@/components/legacy/room/Lead'
import { NobodyReads } from '@/components/legacy/room/NobodyReads'
import { SealOpened, useIsSealOpened } from '@/components/legacy/room/SealOpened'
import { VaultForm } from '@/components/legacy/vault/VaultForm'
import { VaultList } from '@/components/legacy/vault/VaultList'
import { useLegacy } from '@/services/legacy/legacyQueries'

export default function VaultScreen() {
  // Only the list waits for this query: the form is there from the start. The reminder about
  // readers needs at least one item, so it shows neither while loading nor for an empty vault.
  const legacy = useLegacy()
  const isOpened = useIsSealOpened()
  return (
    <HeaderScreen title="자산 정리" back="유산">
      <StillHereCard />
      <Lead>
        비밀번호 대신 어디에 무엇이 있는지를 적어요. 생전에는 나만 볼 수 있고, 사망 확인 뒤 ‘믿는 사람’에서 정한
        열람인에게만 열려요.
      </Lead>
      {isOpened ? (
        <SealOpened />
      ) : (
        <>
          <VaultForm />
          {legacy.data && legacy.data.vaultItems.length > 0 && <NobodyReads group="vaultReaders" />}
          {legacy.data ? (
            <VaultList items={legacy.data.vaultItems} />
          ) : (
            <Awaiting queries={[legacy]} failure={'맡겨둔 정보를\n불러오지 못했어요'} />
          )}
        </>
      )}
    </HeaderScreen>
  )
}
