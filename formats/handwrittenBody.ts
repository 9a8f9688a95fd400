/** Whether a letter's body holds handwritten pages instead of text. */
export const isHandwrittenBody = (body: unknown) => typeof body === 'string' && body.startsWith('hw1:')
