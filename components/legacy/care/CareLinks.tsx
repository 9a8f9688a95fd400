/*
 * Lists a ward's links as rows and opens one sheet for both adding and correcting. The sheet state
 * says which of the two it is, and that choice flows through LinkEntry back into confirm, which
 * either saves by way of useCareSave or refuses with a toast. A successful save closes the sheet,
 * while a failed one leaves it open with what was typed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { ValueBox } from '@/components/kit/fields/Entry'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { openOutside } from '@/device/sharing/browser'
import { MAX_CARE_LINKS, type Ward, withLink } from '@/domain/legacy/wards'
import type { CareLink } from '@/domain/records/legacy/legacy'
import { showToast } from '@/stores/notices/toast'
import { CareSection } from './CareSection'
import { LinkEntry } from './LinkEntry'
import { useCareSave } from './useCareSave'

const PET_EXAMPLES = { many: '예: 동물병원, 사료 사는 곳, 미용실, 호텔, 산책로 등등', one: '예: 다니던 동물병원' }
const PERSON_EXAMPLES = {
  many: '예: 다니는 병원, 학교 홈페이지, 다니는 학원, 자주 가는 카페 등등',
  one: '예: 다니는 소아과',
}

/**
 * Opening can fail even for a link that passed the check on entry, so the outcome is awaited and a
 * failure is told in a toast.
 */
async function openLinkUrl(url: string) {
  if (!(await openOutside(url))) showToast('링크를 열 수 없어요', 'error')
}

/**
 * Two separate press targets share the row: the label opens the sheet for correcting, and the pill
 * at the end follows the link.
 */
function LinkRow({ link: { label, url }, onPress }: { link: CareLink; onPress: () => void }) {
  const { card, soil } = useColors()
  return (
    <View style={[styles.row, { backgroundColor: card }]}>
      <PressCard onPress={onPress} style={styles.edit}>
        <Text numberOfLines={1} style={[styles.label, { color: soil[900] }]}>
          {label}
        </Text>
      </PressCard>
      <PressCard
        role="link"
        aria-label={`${label} 바로가기`}
        hitSlop={8}
        onPress={() => openLinkUrl(url)}
        style={[styles.pill, { backgroundColor: soil[75] }]}
      >
        <Text style={[styles.pillText, { color: soil[900] }]}>바로가기</Text>
      </PressCard>
    </View>
  )
}

/** The places that a ward goes to, the newest first. */
export function CareLinks({ ward: { person, links } }: { ward: Ward }) {
  // Null means closed, an empty object means a new link, and link with place means a correction.
  // The place also keys the entry, because two equal links could not be told apart by their
  // content.
  const [sheet, openSheet] = useState<{ link?: CareLink; place?: number } | null>(null)
  const close = () => openSheet(null)
  const { save, isSaving } = useCareSave(person.id, close)
  const examples = person.isPet ? PET_EXAMPLES : PERSON_EXAMPLES

  // The limit holds for new links alone: in a full list a correction still goes through, since it
  // does not make the list longer. At the limit the sheet closes and nothing is sent.
  const confirm = (written: CareLink, link?: CareLink) => {
    // The inner links shadows the outer one on purpose of the change: the new list is built from
    // the lists handed to the function when the save applies it, not from those of this render.
    if (link || links.length < MAX_CARE_LINKS) return save(({ links }) => ({ links: withLink(links, [written], link) }))
    showToast(`링크는 최대 ${MAX_CARE_LINKS}개까지 남길 수 있어요`, 'info')
    close()
  }
  return (
    <CareSection title="자주 가던 곳의 링크를 남겨주세요">
      <ValueBox name="링크 추가" value="" placeholder={examples.many} numberOfLines={0} onPress={() => openSheet({})} />
      {links.map((link, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same link may be there twice
        <LinkRow key={place} link={link} onPress={() => openSheet({ link, place })} />
      ))}
      <SheetAbout about={sheet} onClose={close} keepOpen={isSaving}>
        {({ link, place }) => (
          <>
            <BottomSheetPrompt>다니던 곳을 알려주세요</BottomSheetPrompt>
            <LinkEntry
              key={place}
              link={link}
              example={examples.one}
              isBusy={isSaving}
              onSave={written => confirm(written, link)}
              onRemove={() => save(({ links }) => ({ links: withLink(links, [], link) }))}
            />
          </>
        )}
      </SheetAbout>
    </CareSection>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: pv(10), paddingRight: vs(12), borderRadius: radius.lg },
  edit: { flex: 1, paddingVertical: pv(17), paddingHorizontal: vs(16) },
  label: { fontSize: 17, lineHeight: 25, fontWeight: 500 },
  pill: { paddingVertical: pv(8), paddingHorizontal: vs(14), borderRadius: radius.full },
  pillText: { fontSize: 14, fontWeight: 600 },
})
