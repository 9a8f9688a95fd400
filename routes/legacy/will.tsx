/*
 * Shows the wills as a row of cards, one for each person, and opens an editor for them. People and
 * wills go through `willBoxes`, which gives the cards to show and the people who can still be
 * added. The add button opens the list of those people; choosing one there, or pressing a card,
 * sets the addressee and opens the editor. When the seal is opened, a notice takes the place of
 * the cards and the add button goes.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { RecipientListSheet } from '@/components/kit/pickers/RecipientListSheet'
import { pv } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { PeekingRow } from '@/components/kit/scrolling/PeekingRow'
import { SQUARE_CARD_ROW } from '@/components/kit/scrolling/squareCards'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { StillHereCard } from '@/components/legacy/alive/StillHereCard'
import { Lead } from '@/components/legacy/room/Lead'
import { NobodyReads } from '@/components/legacy/room/NobodyReads'
import { SealOpened, useIsSealOpened } from '@/components/legacy/room/SealOpened'
import { WillBox } from '@/components/legacy/wills/WillBox'
import { WillEditSheet } from '@/components/legacy/wills/WillEditSheet'
import { tapHaptic } from '@/device/system/haptics'
import type { Named } from '@/domain/legacy/trustedPeople'
import { willBoxes } from '@/domain/legacy/willBoxes'
import { useLegacyWills } from '@/services/legacy/legacyWillsQueries'
import { useRecipients } from '@/services/people/recipientQueries'

function openLegalNotice() {
  tapHaptic()
  router.push('/legacy/legal')
}

export default function WillScreen() {
  const people = useRecipients()
  const wills = useLegacyWills()
  const isOpened = useIsSealOpened()
  // One value serves both sheets, so the list of people closes in the same update that opens the
  // editor.
  const [sheet, setSheet] = useState<'people' | 'editor'>()
  // Kept when the sheet closes: the editor stays mounted and is hidden by `visible` alone. Its key
  // is the person's id, so another addressee gets a fresh editor and no text carries over.
  const [addressee, setAddressee] = useState<Named>()
  const closeSheet = () => setSheet(undefined)
  // `person` is undefined when the chosen id is no longer among the addable people; the list then
  // closes and no editor is rendered.
  const edit = (person?: Named) => {
    setAddressee(person)
    setSheet('editor')
  }

  // Wills that could not be fetched anew may be old, and an editor would save them over the newer ones.
  const isLoaded = people.data && wills.isSuccess && !isOpened
  // Before the people arrive this works on an empty list. The cards, the empty message and the
  // list sheet all wait for `isLoaded`, so that result isn't taken for an answer.
  const { boxes, addable } = willBoxes(people.data ?? [], wills.wills)
  // The person's id is the key, which relies on each person having one box at most.
  const items = boxes.map(box => ({ key: box.person.id, view: <WillBox {...box} onPress={() => edit(box.person)} /> }))
  // `isLoaded` is undefined, not false, while people are missing, hence the `!!` where a sheet
  // wants a boolean. The reminder about readers skips wills that hold nothing but spaces.
  return (
    <>
      <HeaderScreen
        title="마지막 한마디"
        back="유산"
        add={isLoaded ? { label: '유언장 추가', onPress: () => setSheet('people') } : undefined}
      >
        <StillHereCard />
        <Lead>
          사망이 확인되면 ‘믿는 사람’에서 정한 열람인이 모든 유언장을 읽어요. 봉인하면 시각이 함께 기록되고, 봉인하지
          않은 글도 전해져요. 민법상 유언의 효력은 보장되지 않아요.
        </Lead>
        <UnderlineButton onPress={openLegalNotice} style={styles.legal}>
          법적 효력 안내 보기
        </UnderlineButton>
        {!isOpened && wills.wills.some(({ willText }) => willText.trim()) && <NobodyReads group="willReaders" />}
        {isOpened && <SealOpened />}
        {!isLoaded && !isOpened && (
          <Awaiting queries={[people, wills]} failure={'유언장을\n불러오지 못했어요'} size={42} />
        )}
        {isLoaded && items.length > 0 && <PeekingRow {...SQUARE_CARD_ROW} items={items} />}
        {isLoaded && items.length === 0 && (
          <EmptyHero headline={'아직 남긴 말이\n없어요'} sub="위의 + 를 눌러 남길 사람을 골라 주세요" />
        )}
      </HeaderScreen>
      <RecipientListSheet
        visible={sheet === 'people' && !!isLoaded}
        title="유언장을 더 남길 사람을 골라 주세요"
        emptyMessage="더 남길 수 있는 인연이 없어요"
        recipients={addable}
        onClose={closeSheet}
        onSelect={id => edit(addable.find(person => person.id === id))}
      />
      {addressee && (
        <WillEditSheet
          key={addressee.id}
          visible={sheet === 'editor'}
          person={addressee}
          will={wills.wills.find(({ recipientId }) => recipientId === addressee.id)}
          onClose={closeSheet}
        />
      )}
    </>
  )
}

/**
 * The negative margin draws the link closer to the text above it.
 */
const styles = StyleSheet.create({ legal: { alignSelf: 'flex-start', marginTop: -pv(10) } })
