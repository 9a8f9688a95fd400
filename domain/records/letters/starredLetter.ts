/** A star on a letter that the user wrote, received, or got from the service. */
export type StarredLetter = { kind: 'message' | 'memorial' | 'system'; id: string; starredAt: string }
