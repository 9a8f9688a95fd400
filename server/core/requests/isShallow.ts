/** Far more than anything that the app sends. */
const LEVELS_MAX = 20

/** Whether JSON of no fixed form is safe to keep: the database and `JSON.stringify` both fail on very deep nesting. */
export const isShallow = (value: unknown, levels = LEVELS_MAX): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (levels > 0 && Object.values(value).every(inner => isShallow(inner, levels - 1)))
