import { api } from '@/services/api'
import { useLetterFontStore } from '@/stores/letters/letterFont'

/** Only the faces that come with the app can be chosen so far, so nothing has to be restored. */
export const hydrateLetterFonts = async () => useLetterFontStore.setState({ hydrated: true })

export const reportLetterFont = () => {
  api.put('/me/letter-font', { id: useLetterFontStore.getState().selected }).catch(() => {})
}
