/** Gives the focus back to what had it before the caller was drawn. A phone does so by itself. */
export const FocusReturn = () => null
