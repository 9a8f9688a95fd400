/*
 * Wraps the sending of a contact message in a mutation.
 */
import { useMutation } from '@tanstack/react-query'
import { contactMessageService } from './contactMessage'

export const useCreateContactMessage = () => useMutation({ mutationFn: contactMessageService.add })
