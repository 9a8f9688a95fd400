export const HW_PREFIX = 'hw1:'

/** Whether a letter's body holds handwritten pages instead of text. */
export const isHandwrittenBody = (body: unknown) => typeof body === 'string' && body.startsWith(HW_PREFIX)
