import type * as phone from './switchArea'

export const SwitchArea: typeof phone.SwitchArea = ({ children }) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: its control is among the children
  <label style={{ display: 'contents' }}>{children}</label>
)
