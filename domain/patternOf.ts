/** The part of a pattern that finds a text as it stands: the name "민수(회사" opens no group. */
export const patternOf = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
