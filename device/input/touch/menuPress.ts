/** The props by which something that can be pressed also opens a menu. */
export const menuPress = (open: () => void) => ({ onLongPress: open })
