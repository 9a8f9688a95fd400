import type { ReactNode } from 'react'

/** Keeps keys and screen readers from what is covered. A phone's navigator does so by itself. */
export const Inert = ({ children }: { when: boolean; children: ReactNode }): ReactNode => children
