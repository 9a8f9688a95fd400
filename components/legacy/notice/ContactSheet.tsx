/*
 * A bottom sheet whose form adds a new contact or edits the one it is given. What is typed lives
 * in `fields`, and each render derives from it a draft to save, or null, and a complaint about the
 * phone number. These two decide whether the button can be pressed, and the complaint also
 * replaces its label. Saving goes through one of two mutations and closes the sheet only on
 * success, so after a failure the typed text is still there to try again.
 */
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { phoneProblem, typedPhone } from '@/domain/people/contacts'
import type { NotifyContact } from '@/domain/records/legacy/legacy'
import { useAppFeatures } from '@/services/app/features'
import { useAddNotifyContact, useUpdateNotifyContact } from '@/services/legacy/notifyContactQueries'
import { showFailure } from '@/stores/notices/failure'
import { LONG_TOAST_MS } from '@/stores/notices/toast'
import { type ContactFields, contactChanges, contactToSave } from './noticeContacts'

type Props = { visible: boolean; contact?: NotifyContact; onClose: () => void }

/**
 * Its state reads `contact` only when it mounts. The sheet therefore keys it by the contact's id,
 * so that another contact gets a form of its own.
 */
function ContactForm({ contact, onClose }: Omit<Props, 'visible'>) {
  const { emailFirst } = useAppFeatures()
  const add = useAddNotifyContact()
  const update = useUpdateNotifyContact()
  // As it was on opening, also when the list comes anew.
  const [before] = useState(contact)
  // The contact is spread last, so its saved values replace the empty strings. Its `id` comes
  // along too, but `contactToSave` picks out only name, phone and e-mail.
  const [fields, setFields] = useState<ContactFields>({ name: '', phone: '', email: '', ...contact })
  const draft = contactToSave(fields, emailFirst)
  // A number left as it was saved is not checked, so one that `phoneProblem` would refuse doesn't
  // block a change of the name. On a new contact the empty field counts as unchanged and brings no
  // complaint.
  const problem = fields.phone === (before?.phone ?? '') ? null : phoneProblem(fields.phone)
  const save = () => {
    if (!draft) return
    // An edit sends only what differs from `before`: a new number alone goes out as just `phone`.
    const saving = before
      ? update.mutateAsync({ id: before.id, patch: contactChanges(draft, before) })
      : add.mutateAsync(draft)
    saving.then(onClose, error =>
      showFailure(error, contact ? '수정에 실패했어요.' : '추가에 실패했어요.', LONG_TOAST_MS),
    )
  }
  return (
    <>
      <BottomSheetInput
        placeholder="이름"
        autoFocus
        value={fields.name}
        onChangeText={name => setFields({ ...fields, name })}
      />
      <BottomSheetInput
        kind="phone"
        placeholder="연락처 (01012345678)"
        value={fields.phone}
        onChangeText={text => setFields({ ...fields, phone: typedPhone(text) })}
      />
      {emailFirst && (
        <BottomSheetInput
          kind="email"
          placeholder="이메일 (해외에 사는 분은 이메일만 적어도 돼요)"
          value={fields.email}
          onChangeText={email => setFields({ ...fields, email })}
        />
      )}
      <BottomSheetButton onPress={save} disabled={!draft || !!problem} loading={add.isPending || update.isPending}>
        {problem ?? (contact ? '저장하기' : '추가하기')}
      </BottomSheetButton>
    </>
  )
}

/** Adds someone to the death notice list by hand, or changes a `contact`. It stays open until that is saved. */
export const ContactSheet = ({ visible, ...form }: Props) => (
  <BottomSheet label={form.contact ? '연락처 고치기' : '직접 입력하기'} visible={visible} onClose={form.onClose}>
    <ContactForm key={form.contact?.id} {...form} />
  </BottomSheet>
)
