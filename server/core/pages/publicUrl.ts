import type { Service } from '@/server/service'

/** The full address of a public page, for messages that leave the machine. */
export const publicUrl = ({ http }: Service, path: string) => `${http.address()}/api${path}`
