import type { Recipient } from '@/domain/records/people/recipient'
import { hiddenKey, usePrivateViewStore } from '@/stores/account/privateView'

/** Whether someone is shown only while the private view is open. Their record may not tell it yet. */
export const useIsPrivate = (person?: Recipient) =>
  usePrivateViewStore(
    ({ justHidden }) => !!person && (person.isPrivate || hiddenKey('recipient', person.id) in justHidden),
  )
