/*
 * Opens a menu of what can be done with one of the user's letters, and from it the sheet with the
 * seal code. The entries depend on what the parent passes and on whether the private view is
 * enabled. Each choice is wrapped so that it waits for the menu sheet to report that it has
 * closed.
 */
import { useState } from 'react'
import { MoreButton } from '@/components/kit/buttons/MoreButton'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { LockIcon, ShareIcon, TrashIcon } from '@/components/kit/pictures/icons'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { SheetMenu } from '@/components/kit/sheets/SheetMenu'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import type { LetterRemoval } from '@/components/letters/page/useLetterRemoval'
import { SealCodeSheet } from '@/components/seal/SealCodeSheet'
import { isAfterDeath } from '@/domain/delivery/modes'
import type { Who } from '@/domain/people/names'
import type { Message } from '@/domain/records/letters/message'
import { usePrivateView } from '@/services/account/privateViewQueries'

/**
 * Gives the font glyph the same `size` and `color` props as the other icons of the menu.
 */
const KeyIcon = (icon: { size: number; color: string }) => <FontIcon name="key-outline" {...icon} />

type Props = {
  letter: Message
  removal: LetterRemoval
  /** Of a sealed letter that has been opened, and who needs to be told it. */
  seal: { code: string; reader?: Who } | null
  /** Where the letter can be shared. */
  onShare?: () => void
}

/** The button and the menu of one of the user's letters. Whatever is chosen begins once the menu has gone. */
export function OwnMenu({ letter, removal, seal, onShare }: Props) {
  const { enabled: canHide } = usePrivateView()
  // One state for both sheets, so they can't be open together. The code sheet is opened from a
  // wrapped choice, after `close` has set null; set at once, it would be undone by that.
  const [open, setOpen] = useState<'menu' | 'code' | null>(null)
  const close = () => setOpen(null)
  const { choose, onClosed } = useSheetChoice(close)

  // Entries that don't apply are false, null or undefined here and fall out in the filter.
  // Deleting has no condition, so the menu is never empty.
  const actions = [
    onShare && { label: '이 편지 공유하기', Icon: ShareIcon, onPress: choose(onShare) },
    seal && { label: '봉인 코드 보기', Icon: KeyIcon, onPress: choose(() => setOpen('code')) },
    canHide && {
      label: letter.isPrivate ? '이 편지는 나만 보기 풀기' : '이 편지는 나만 보기',
      Icon: LockIcon,
      onPress: choose(() => removal.toggleOwn(letter)),
    },
    {
      label: '이 편지 삭제하기',
      Icon: TrashIcon,
      isRed: true,
      onPress: choose(() => removal.askToDelete(letter)),
    },
  ].filter(action => !!action)
  return (
    <>
      <MoreButton onPress={() => setOpen('menu')} disabled={removal.isDeleting} />
      <BottomSheet label="편지 메뉴" visible={open === 'menu'} onClose={close} onClosed={onClosed}>
        <SheetMenu actions={actions} />
      </BottomSheet>
      {seal && <SealCodeSheet {...seal} isLast={isAfterDeath(letter)} visible={open === 'code'} onClose={close} />}
    </>
  )
}
