const HOLD_MS = 380

/** The props that let a pressable open a menu, besides what a press does. */
export const menuPress = (open: () => void) => ({ onLongPress: open, delayLongPress: HOLD_MS })
