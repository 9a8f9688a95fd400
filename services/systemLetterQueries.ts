/*
 * Reads the service's own letters through one cache entry, which all callers share.
 */
import { useQuery } from '@tanstack/react-query'
import type { SystemLetter } from '../domain/records/systemLetter'
import { api } from './api'
import { ENDPOINTS } from './endpoints'

/** The letters of the service itself. */
export const useSystemLetters = () =>
  useQuery({
    queryKey: ['systemLetters'],
    // The cache holds the bare list, without its envelope.
    queryFn: async () =>
      (await api.get<{ systemLetters: SystemLetter[] }>(ENDPOINTS.systemLetters.list)).data.systemLetters,
  })
