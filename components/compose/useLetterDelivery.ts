import { useState } from 'react'
import type { ComposeDraft } from '@/domain/records/message'
import {
  useCreateMessage,
  useDeleteMessage,
  useShareNowMessage,
  useUpdateMessage,
} from '@/services/letters/messageQueries'
import { showSaveFailure } from './showSaveFailure'

/** Keeps the letter being written, or sends it at once. Both give its id, or nothing when it failed and the user knows. */
export function useLetterDelivery(draft: ComposeDraft) {
  const { mutateAsync: create } = useCreateMessage()
  const { mutateAsync: update } = useUpdateMessage()
  const { mutateAsync: shareNow } = useShareNowMessage()
  const { mutate: remove } = useDeleteMessage()
  const [isBusy, setBusy] = useState(false)
  // What a failed sending left on the server: the next try must not write a second letter.
  const [leftoverId, setLeftoverId] = useState<string>()

  const write = async (title = '') => {
    const id = draft.id ?? leftoverId
    const data = { ...draft, title: draft.title?.trim() || title, status: 'scheduled' }
    const saved = await (id ? update({ id, data }) : create(data))
    if (!id) setLeftoverId(saved.id)
    return saved.id
  }
  const run = async (work: () => Promise<string>) => {
    if (isBusy) return
    setBusy(true)
    try {
      return await work()
    } catch (error) {
      showSaveFailure(error)
    } finally {
      setBusy(false)
    }
  }
  return {
    isBusy,
    keep: () => run(write),
    send: () => run(async () => (await shareNow(await write('제목 없음'))).id),
    discard: () => leftoverId && remove(leftoverId),
  }
}
