/** Called when a drag ends: what lies under the finger then has not been pressed. A phone knows that by itself. */
export const ignoreDragClick = (): void => {}
