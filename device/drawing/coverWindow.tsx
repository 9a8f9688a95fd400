import type { ReactNode } from 'react'
import { BackHandler, Modal } from 'react-native'

/** Lies over all that is open, other windows included, and stays until its owner takes it away. Going back leaves the app. */
export const CoverWindow = ({ children }: { children: ReactNode }) => (
  <Modal transparent animationType="none" onRequestClose={BackHandler.exitApp}>
    {children}
  </Modal>
)
