import type * as phone from './clipboard'

// A browser asks the user first. Whoever refuses has copied nothing, as far as the app knows.
export const copiedText: typeof phone.copiedText = () => navigator.clipboard.readText().catch(() => '')
export const copyText: typeof phone.copyText = text => navigator.clipboard.writeText(text)
