import type * as phone from './inert'

export const Inert: typeof phone.Inert = ({ when, children }) => (
  <div inert={when} style={{ display: 'contents' }}>
    {children}
  </div>
)
