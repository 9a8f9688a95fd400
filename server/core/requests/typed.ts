import { z } from 'zod'

/** What the app lets the user type at any length, so the refusal says why. */
export const typed = (subject: string, max: number) =>
  z.string().trim().max(max, `${subject} ${max}자까지 쓸 수 있어요.`)

/** Such as #39FF14. */
export const hexColor = z.string().regex(/^#[\da-f]{6}$/i)
