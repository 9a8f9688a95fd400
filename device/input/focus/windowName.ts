/** The `ref` that names a modal window after what it shows. On a phone, a screen reader begins with that by itself. */
export const nameAfterContent = (_window: unknown) => {}
