/*
 * Settles how a written letter is delivered and sends it. The hooks form a chain in which each
 * builds on earlier results: the letter from useStepLetter, then the delivery choice, the self
 * reply and the preview, then saving, and last the send options that wrap save. The send button
 * doesn't save directly but goes through send and options.press, with a question in between for a
 * sealed letter. While isBusy holds, the page takes no touches and its contents are inert.
 */
import { StyleSheet, View } from 'react-native'
import { askBeforeSealing } from '@/components/compose/askBeforeSealing'
import { HiddenLetterCover } from '@/components/compose/HiddenLetterCover'
import { ToolPill } from '@/components/compose/ToolPill'
import { useSendOptions } from '@/components/delivery/options/useSendOptions'
import { useSaveLetter } from '@/components/delivery/save/useSaveLetter'
import { DeliverySummary } from '@/components/delivery/step/DeliverySummary'
import { ModeChips } from '@/components/delivery/step/ModeChips'
import { PaperRow } from '@/components/delivery/step/PaperRow'
import { Question } from '@/components/delivery/step/Question'
import { SealRow } from '@/components/delivery/step/SealRow'
import { SelfReplyRow } from '@/components/delivery/step/SelfReplyRow'
import { SendButton } from '@/components/delivery/step/SendButton'
import { StepScroll } from '@/components/delivery/step/StepScroll'
import { useDeliveryChoice } from '@/components/delivery/useDeliveryChoice'
import { usePreview } from '@/components/delivery/usePreview'
import { useSelfReply } from '@/components/delivery/useSelfReply'
import { useStepLetter } from '@/components/delivery/useStepLetter'
import { NavBack } from '@/components/kit/screens/NavBack'
import { backOr } from '@/components/kit/screens/startAt'
import { PostcardWordContext } from '@/components/kit/text/postcardWords'
import { spacing } from '@/components/kit/theme'
import { Inert } from '@/device/input/focus/inert'
import { canBeSaved } from '@/domain/delivery/delivery'
import { isUnreachable } from '@/domain/people/contacts'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { useAppFeatures } from '@/services/app/features'

/** The second step of writing: on which paper the letter goes, whether sealed, and when it arrives. */
export default function Schedule() {
  const { sealedLetters } = useAppFeatures()
  const step = useStepLetter()
  const { letter, stored, recipients, seal } = step
  const choosing = useDeliveryChoice(step)
  const { choice, choose, delivery } = choosing
  // The answer in the letter being edited comes before the stored one. Since ?? skips only null
  // and undefined, a false in the letter still overrides a true in the stored letter.
  const reply = useSelfReply(delivery, letter.selfReply ?? stored?.selfReply)
  const preview = usePreview(step, delivery)
  const { save, isBusy, isNarrating, codeSheet } = useSaveLetter(step, choosing, reply)
  // Receives save as the final action, so what this hook asks in its sheets and the costs it
  // reports belong to the same delivery that is saved.
  const options = useSendOptions(letter, delivery, save)

  // The order counts: the choice is fixed first, then the seal is asked about, and only then does
  // the sending start. For a sealed letter options.press is handed over as a callback, so it is up
  // to askBeforeSealing when it runs.
  const send = () => {
    choose(choice) // what the button said holds, whatever is loaded after it
    // Photos may have been added since it was sealed.
    if (seal) askBeforeSealing(options.press)
    else options.press()
  }
  // A postcard counts as one only when it has a place. Without a place the letter is treated like
  // any other here, including the wording set by PostcardWordContext.
  const isPostcard = !!letter.postcard?.place
  // Postcards and letters with a card get no paper row, and because canBeSealed builds on this, no
  // seal row either.
  const isOnPaper = !isPostcard && !letter.card
  // Nothing is left to choose for a letter to the dead, which nobody else reads.
  const isKept = delivery.mode === 'undated' && delivery.isKept
  // Being on paper and not handwritten is required in every case. After that, either the feature
  // is on and the letter isn't a kept one, or a seal exists already. So with sealedLetters off, a
  // typed letter that has a seal still shows its row, while an unsealed one doesn't.
  const canBeSealed = isOnPaper && !isHandwrittenBody(letter.body) && ((sealedLetters && !isKept) || !!seal)
  // The sheets and the cover stand outside the page's View, so they still take touches while the
  // page is blocked; codeSheet, which comes from the saving hook, may be needed just then. The
  // subject joins chip and mode, so it changes when either of them does. For a kept letter the
  // pinned part is false and the question of when to deliver is left out.
  return (
    <PostcardWordContext value={isPostcard}>
      <View style={[styles.page, { pointerEvents: isBusy ? 'none' : 'auto' }]}>
        <Inert when={isBusy}>
          <View style={styles.navigation}>
            <NavBack label="수신자" onPress={() => backOr('/message/compose')} />
            <ToolPill label="미리보기" onPress={preview.show} />
          </View>
          <StepScroll
            above={
              <>
                {isOnPaper && <PaperRow paper={letter.stationery} onPress={preview.pickPaper} />}
                {canBeSealed && <SealRow seal={seal} stored={stored} />}
              </>
            }
            pinned={
              !isKept && (
                <>
                  <Question text="언제 전달할까요?" />
                  <ModeChips choosing={choosing} isUnreachable={isUnreachable(recipients)} />
                  {reply.hasSwitch && <SelfReplyRow reply={reply} delivery={delivery} />}
                </>
              )
            }
            subject={`${choice.chip} ${delivery.mode}`}
            endsInRefusal={!canBeSaved(delivery)}
          >
            <DeliverySummary
              choosing={choosing}
              recipients={recipients}
              expectsReply={!!reply.isWanted}
              costs={options.costs}
            />
          </StepScroll>
        </Inert>
        <SendButton delivery={delivery} isEdit={!!letter.id} isBusy={isBusy} isNarrating={isNarrating} onPress={send} />
      </View>
      {preview.sheets}
      {options.sheets}
      {codeSheet}
      <HiddenLetterCover leave={() => backOr('/message/compose')} />
    </PostcardWordContext>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  navigation: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 56,
    paddingHorizontal: spacing.lg,
  },
})
