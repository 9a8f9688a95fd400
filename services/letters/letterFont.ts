import { DEFAULT_LETTER_FONT, DOWNLOADABLE_FONTS, type DownloadableFont, letterFontById } from '@/data/letterFonts'
import { fontFiles } from '@/device/drawing/fontFiles'
import { api } from '@/services/api'
import { errorKind, errorText, reportDiag } from '@/services/app/diag'
import { API_BASE_URL } from '@/services/baseUrl'
import { ENDPOINTS } from '@/services/endpoints'
import { isLetterFontReady, readStoredLetterFont, useLetterFontStore } from '@/stores/letters/letterFont'

const { getState: store, setState } = useLetterFontStore

export const reportLetterFont = () => {
  api.put(ENDPOINTS.me.letterFont, { id: store().selected }).catch(() => {})
}

/** Has letters be read in a face from now on. Gives false for one that isn't ready. */
export function selectLetterFont(id: string): boolean {
  const font = letterFontById(id)
  if (!isLetterFontReady(font)) return false
  setState({ selected: font.id })
  store().persist()
  reportLetterFont()
  return true
}

async function registerLetterFont(font: DownloadableFont) {
  if (isLetterFontReady(font)) return
  await fontFiles.load(font.file, font.family)
  store().markRegistered(font.id)
}

/** A file gets its name only once it is known to be whole. */
async function fetchFile({ id, file, bytes }: DownloadableFont) {
  const part = `${file}.part`
  const remoteUrl = `${API_BASE_URL}${ENDPOINTS.fonts}/${file}`
  await fontFiles.download(remoteUrl, part, share => store().setProgress(id, Math.min(1, share)))
  const size = await fontFiles.size(part)
  if (size !== bytes) throw new Error(`파일 크기 불일치(${size ?? 0} ≠ ${bytes})`)
  await fontFiles.rename(part, file)
}

/** Makes a face ready, without selecting it. Does nothing for one that is being downloaded already. */
export async function downloadLetterFont(id: string) {
  const font = letterFontById(id)
  if (font.builtin || id in store().progress) return
  store().setProgress(id, 0)
  try {
    await fetchFile(font)
    await registerLetterFont(font)
    setState(({ downloaded }) => ({ downloaded: { ...downloaded, [id]: font.version } }))
    store().persist()
  } catch (error) {
    reportDiag('letter_font_download_failed', { id, kind: errorKind(error), message: errorText(error).slice(0, 120) })
    throw error
  } finally {
    store().setProgress(id, null)
  }
}

export async function removeLetterFont(id: string) {
  const font = letterFontById(id)
  if (font.builtin) return
  await fontFiles.remove(font.file).catch(() => {}) // swept at the next start
  store().forget(id)
  store().persist()
}

/** The faces of the last run whose files are still whole. All else in their folder goes. */
async function keptFonts(versions: Record<string, unknown>) {
  const kept: DownloadableFont[] = []
  for (const font of DOWNLOADABLE_FONTS.filter(({ id, version }) => versions[id] === version)) {
    if ((await fontFiles.size(font.file).catch(() => null)) === font.bytes) kept.push(font)
  }
  const strays = (await fontFiles.names().catch(() => [])).filter(name => !kept.some(({ file }) => file === name))
  await Promise.all(strays.map(name => fontFiles.remove(name).catch(() => {})))
  return kept
}

/** Brings back the faces and the choice of the last run. Never fails. */
export async function hydrateLetterFonts() {
  const saved = await readStoredLetterFont()
  const kept = await keptFonts(saved.downloaded)
  const wanted = letterFontById(saved.selected)
  // A choice outlives its file when there is a newer one. Until that has come, each start tries again.
  const isOutdated = !wanted.builtin && Number(saved.downloaded[wanted.id]) < wanted.version
  const selected = wanted.builtin || kept.includes(wanted) || isOutdated ? wanted.id : DEFAULT_LETTER_FONT
  setState({ selected, downloaded: Object.fromEntries(kept.map(({ id, version }) => [id, version])), hydrated: true })
  if (isOutdated) downloadLetterFont(wanted.id).catch(() => {})
  else if (selected !== saved.selected || kept.length !== Object.keys(saved.downloaded).length) store().persist()

  for (const font of kept.sort((a, b) => Number(b === wanted) - Number(a === wanted))) {
    await registerLetterFont(font).catch(error => {
      reportDiag('letter_font_register_failed', { id: font.id, message: errorText(error).slice(0, 120) }, font.id)
      // Not saved, so that the next start tries it again.
      if (store().selected === font.id) setState({ selected: DEFAULT_LETTER_FONT })
    })
  }
}
