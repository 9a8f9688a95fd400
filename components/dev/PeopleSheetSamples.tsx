/*
 * Offers one button per sheet and keeps both sheets mounted, with a single string deciding which
 * is visible. A button stores its sheet's key, and closing stores the empty string, which matches
 * neither key.
 */
import { useState } from 'react'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { AddPersonaSheet } from '@/components/people/adding/AddPersonaSheet'
import { AddRecipientSheet } from '@/components/people/adding/AddRecipientSheet'
import { Sample } from './Sample'

const SHEETS = {
  recipient: '편지에서 사람 추가',
  persona: '미래의 나, 60세부터',
}

/** The sheets of the people tab, as a letter opens them. They need someone who is signed in. */
export function PeopleSheetSamples() {
  const [open, setOpen] = useState('')
  // Typed by the keys of SHEETS, so a misspelled name fails to compile instead of giving a sheet
  // that stays hidden.
  const sheet = (name: keyof typeof SHEETS) => ({ visible: open === name, onClose: () => setOpen('') })
  return (
    <Sample name="AddRecipientSheet, AddPersonaSheet">
      {Object.entries(SHEETS).map(([name, label]) => (
        <PrimaryButton key={name} variant="light" onPress={() => setOpen(name)}>
          {label}
        </PrimaryButton>
      ))}
      <AddRecipientSheet {...sheet('recipient')} returnTo="compose" />
      <AddPersonaSheet {...sheet('persona')} fixedDir="future" presetAge={60} />
    </Sample>
  )
}
