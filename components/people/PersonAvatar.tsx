/*
 * Connects the person form to the editable avatar: a new picture becomes a change of the form's
 * values, and the menu is one of the form's sheets, so its open state lives in `sheet` and not
 * here.
 */
import type { PersonForm } from '@/components/people/form/usePersonForm'
import { EditableAvatar } from '@/components/people/page/EditableAvatar'
import { recipientAvatar } from '@/services/people/avatars'

/** The picture of the page's person. */
export function PersonAvatar({ form }: { form: PersonForm }) {
  const { values, change, isSaving, isPicking, setPicking, sheet, openSheet, closeSheet } = form
  return (
    <EditableAvatar
      avatarUrl={values.avatarUrl}
      uri={recipientAvatar(values)}
      onChange={avatarUrl => change({ avatarUrl })}
      disabled={isPicking || isSaving}
      isMenuOpen={sheet?.kind === 'avatar'}
      onMenu={isOpen => (isOpen ? openSheet({ kind: 'avatar' }) : closeSheet())}
      onPicking={setPicking}
    />
  )
}
