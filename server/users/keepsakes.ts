import type { SignatureRecord, VoiceRecord } from '@/domain/records/account/user'
import { notFound } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'

/** Records of which a user keeps several and uses one. */
function vault<T extends { id: string }>({ items }: Service, kind: 'voice' | 'signature') {
  const list = (userId: string) => items.list<T>(userId, kind)
  const activeId = (userId: string) => items.get<string>(userId, 'active', kind)
  const select = (userId: string, id: string) => {
    if (!items.get(userId, kind, id)) throw notFound()
    items.put(userId, 'active', kind, id)
  }

  return {
    list,
    activeId,
    select,
    active: (userId: string) => items.get<T>(userId, kind, activeId(userId) ?? ''),
    /** The first one is used at once. */
    add: (userId: string, record: T) => {
      items.put(userId, kind, record.id, record)
      if (!activeId(userId)) select(userId, record.id)
    },
    /** The newest of the others takes the place of the one in use. */
    remove: (userId: string, id: string) => {
      if (!items.remove(userId, kind, id)) throw notFound()
      if (activeId(userId) !== id) return
      items.remove(userId, 'active', kind)
      const next = list(userId)[0]
      if (next) select(userId, next.id)
    },
  }
}

export const voices = (service: Service) => vault<VoiceRecord>(service, 'voice')
export const signatures = (service: Service) => vault<SignatureRecord>(service, 'signature')
