import { useMutation } from '@tanstack/react-query'
import { aiService } from './ai'

// Nothing that the AI says is cached, not even the answer to a GET.

export const useFromContext = () => useMutation({ mutationFn: aiService.fromContext })
export const useFromImage = () => useMutation({ mutationFn: aiService.fromImage })
export const useInterviewFirstQuestion = () => useMutation({ mutationFn: aiService.interviewFirstQuestion })
export const useInterviewAnswer = () => useMutation({ mutationFn: aiService.interviewAnswer })
export const useInterviewNextQuestion = () => useMutation({ mutationFn: aiService.interviewNextQuestion })
export const useInterviewCompose = () => useMutation({ mutationFn: aiService.interviewCompose })
