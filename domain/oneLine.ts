/** A typed text without line breaks and without needless spaces. */
export const oneLine = (text: string) => text.replace(/\s+/g, ' ').trim()
