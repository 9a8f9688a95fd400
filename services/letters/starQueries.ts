import { useQuery } from '@tanstack/react-query'
import { starService } from './star'

export const useStars = () => useQuery({ queryKey: ['stars'], queryFn: starService.list, staleTime: 30_000 })
