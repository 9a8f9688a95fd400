import { router } from 'expo-router'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { isSamePaper, paperChoiceLabel, paperPosition, stepPaper } from '@/domain/paper/papers'
import { type PaperSwipe, PaperSwipeControls } from './PaperSwipeControls'
import { closeTryOut, TRY_BAR_HEIGHT, TryBar } from './TryBar'
import { useDefaultPaper } from './useDefaultPaper'
import { usePaperSwipe } from './usePaperSwipe'

/** The swipe of a letter view whose parameter `paper` names the paper that is tried; without one it rests. */
export function usePaperTryOut(paper: string | undefined) {
  const { current } = useDefaultPaper()
  return usePaperSwipe(!!paper, by => router.setParams({ paper: stepPaper(current, paper, by) }))
}

/** Lies over a letter on a tried paper: steps on with the swipe of `usePaperTryOut`, keeps the paper, or closes. */
export function PaperTryBar({ paper, swipe }: { paper: string; swipe: PaperSwipe }) {
  const { current, save, isSaving } = useDefaultPaper()
  const { bottom } = useSafeAreaInsets()
  return (
    <>
      <PaperSwipeControls
        bottom={bottom + TRY_BAR_HEIGHT + 10}
        position={paperPosition(current, paper)}
        swipe={swipe}
      />
      <TryBar>
        <PrimaryButton
          disabled={isSaving || isSamePaper(current, paper)}
          loading={isSaving}
          loadingLabel="정하는 중…"
          onPress={() => save(paper, closeTryOut)}
        >
          {paperChoiceLabel(current, paper)}
        </PrimaryButton>
      </TryBar>
    </>
  )
}
