import { API_BASE_URL } from '@/services/baseUrl'

const UPLOADS = '/uploads/'
const COLOR_AVATAR = '/avatar/color?hex='
const THUMBNAIL_KINDS = /\.(jpg|jpeg|png|heic|heif|webp|gif|bmp)$/i

const HOST = /^https?:\/\/[^/]+/i
const BASE_PATH = API_BASE_URL.replace(HOST, '')

type MaybeText = string | null | undefined

const isServicePath = (value: string) => value.startsWith(UPLOADS) || value.startsWith(COLOR_AVATAR)

export const isRemoteUrl = (value: string) => /^https?:\/\//i.test(value)

export const isVideoUri = (uri: string) => /\.(mp4|mov|m4v|webm|avi|3gp)([?#]|$)/i.test(uri)

/** Records carry the service's files as relative paths on the wire and as absolute addresses in the app. */
export const toAbsolute = <T extends MaybeText>(value: T) =>
  value && isServicePath(value) ? `${API_BASE_URL}${value}` : value

/**
 * The path under which the service keeps a file. Any host counts, since the service may have moved,
 * but the path must begin as ours do: blogs have an "uploads" folder too.
 */
export function toRelative<T extends MaybeText>(value: T) {
  if (!value || !isRemoteUrl(value)) return value
  const path = value.replace(HOST, '')
  const ownPath = path.startsWith(`${BASE_PATH}/`) ? path.slice(BASE_PATH.length) : path
  return isServicePath(ownPath) ? ownPath : value
}

/**
 * The address of a file that someone else has named, as long as it lies in one of the service's folders.
 * Its host is dropped: a foreign one would learn when and where a letter is read.
 */
export function ownFileUrl(value: string, folders: readonly string[] = [UPLOADS]) {
  const named = value.replace(HOST, '')
  const path = named.startsWith(`${BASE_PATH}/`) ? named.slice(BASE_PATH.length) : named
  // Browsers read a backslash as a slash and "%2e" as a dot, and skip tabs and line breaks.
  const mayLeaveFolder = /[\\\s]|\/(\.|%2e){2}/i.test(path)
  return !mayLeaveFolder && folders.some(folder => path.startsWith(folder)) ? `${API_BASE_URL}${path}` : null
}

export const ownAvatarUrl = (value: string) => ownFileUrl(value, [UPLOADS, '/avatar/'])

export const mapAbsolute = (values: readonly MaybeText[] | null | undefined): string[] =>
  (values ?? []).flatMap(value => toAbsolute(value) || [])

export const mapRelative = (values: readonly MaybeText[] | null | undefined): string[] =>
  (values ?? []).flatMap(value => toRelative(value) || [])

export const hydrateAvatar = <T extends { avatarUrl?: string | null }>(record: T) => ({
  ...record,
  avatarUrl: toAbsolute(record.avatarUrl) ?? null,
})

/** The avatar of one flat colour, given as #RRGGBB. */
export const colorAvatarUrl = (color: string) => `${COLOR_AVATAR}${color.replace('#', '').toLowerCase()}`

export const isColorAvatar = (value: MaybeText) => !!value?.includes(COLOR_AVATAR)

export const colorHexOf = (value: MaybeText) => value?.split(COLOR_AVATAR)[1]?.slice(0, 6) ?? null

/** Where the small version of an uploaded picture may lie; viewers fall back to the picture itself. */
export const thumbCandidate = (url: string) =>
  url.includes(UPLOADS) && THUMBNAIL_KINDS.test(url) ? url.replace(THUMBNAIL_KINDS, '_thumb.jpg') : null
