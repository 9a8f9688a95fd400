import { useQuery } from '@tanstack/react-query'
import type { SystemLetter } from '@/domain/records/systemLetter'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

/** The letters of the service itself. */
export const useSystemLetters = () =>
  useQuery({
    queryKey: ['systemLetters'],
    queryFn: async () =>
      (await api.get<{ systemLetters: SystemLetter[] }>(ENDPOINTS.systemLetters.list)).data.systemLetters,
  })
