import { useState } from 'react'
import { PrimaryButton } from '../kit/PrimaryButton'
import { AddPersonaSheet } from '../people/AddPersonaSheet'
import { AddRecipientSheet } from '../people/AddRecipientSheet'
import { DailyMemoSheet } from '../people/DailyMemoSheet'
import type { MemoPhase } from '../people/useMemoOffer'
import { Sample } from './Sample'

const SHEETS = {
  add: '사람 추가',
  addFromLetter: '편지에서 사람 추가',
  persona: '새로운 나',
  future: '미래의 나, 60세부터',
}

/** The sheets by which people, own selves and notes about them are added. They need someone who is signed in. */
export function PeopleSheetSamples() {
  const [open, setOpen] = useState('')
  const [asksMemo, setAsksMemo] = useState(false)
  const [phase, setPhase] = useState<MemoPhase>('checking')
  const sheet = (name: keyof typeof SHEETS) => ({ visible: open === name, onClose: () => setOpen('') })
  return (
    <>
      <Sample name="추가하기">
        {Object.entries(SHEETS).map(([name, label]) => (
          <PrimaryButton key={name} variant="light" onPress={() => setOpen(name)}>
            {label}
          </PrimaryButton>
        ))}
      </Sample>
      <Sample name={`오늘의 메모: ${phase}`}>
        <PrimaryButton variant="light" onPress={() => setAsksMemo(!asksMemo)}>
          {asksMemo ? '묻지 않기' : '물어보기'}
        </PrimaryButton>
      </Sample>
      <AddRecipientSheet {...sheet('add')} />
      <AddRecipientSheet {...sheet('addFromLetter')} returnTo="compose" />
      <AddPersonaSheet {...sheet('persona')} />
      <AddPersonaSheet {...sheet('future')} fixedDir="future" presetAge={60} />
      <DailyMemoSheet enabled={asksMemo && !open} onPhase={setPhase} />
    </>
  )
}
