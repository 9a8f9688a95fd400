import type { BlockEntry } from '@/domain/records/people/block'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { blocks } = ENDPOINTS

/** Senders whose letters the user doesn't want. */
export const blockService = {
  list: async () => (await api.get<{ blocks: BlockEntry[] }>(blocks.list)).data.blocks,
  /** A sender who shows no phone is named by one of their letters. */
  add: async (phone: string, name: string, memorialId?: string) => {
    const body = memorialId ? { memorialId, name } : { phone, name }
    return (await api.post<{ block: BlockEntry }>(blocks.add, body)).data.block
  },
  remove: async (id: string) => {
    await api.delete(blocks.delete(encodeURIComponent(id)))
  },
}
