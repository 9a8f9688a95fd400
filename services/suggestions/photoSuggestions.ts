/*
 * Makes the suggestions for one quarter of the day, or returns the cached ones if their files are
 * still there. A run asks for photo access, gathers the pools, plans slots, has two workers turn
 * them into entries, and at last stores the result and removes copies no longer needed. Progress
 * goes to `usePhotoRun` along the way. One run at a time is held in `running`; stopping it only
 * sets a flag, so the steps call `goOn` after waiting and before they send or publish something.
 */
import { libraryCounts, looksCameraShot, positionOf } from '@/device/media/libraryAssets'
import { hasCopy, removeCopiesExcept } from '@/device/storage/mediaCopies'
import type { Recipient } from '@/domain/records/people/recipient'
import { filesOf, type PhotoSuggestionEntry } from '@/domain/suggestions/photoEntries'
import { planSlots } from '@/domain/suggestions/photoSlots'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { onUserLeft, useAuthStore } from '@/stores/account/auth'
import { isPhotoAccessUsable, usePhotoLinkStore } from '@/stores/home/deviceLinks'
import { beginPhotoRun, clearPhotoRun, photoCache, usePhotoRun } from '@/stores/home/photoRun'
import { jsonDocument } from '@/stores/jsonDocument'
import { unfinishedLetters } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { requestPhotoPermissionCalm } from './calmPermission'
import { poolOf, recordRecentlyShown } from './photoPools'
import { buildReferenceCandidates } from './referenceFaces'
import { buildEntry, type SlotOutcome, type SlotWork } from './slotEntry'

/**
 * A cache with a lower version is ignored, so raise this when stored entries no longer fit the
 * code.
 */
const CACHE_VERSION = 5
const WORKERS = 2
const REPORTED = { albums: 8, errors: 3, errorLength: 140, photoErrLength: 80 }

type Wish = { quarter: string; people: Recipient[]; dismissedIds: string[] }

/**
 * Nobody waits for a report, and its failure is swallowed, so that it can't spoil a run.
 */
const report = (stage: string, fields: object) =>
  void api.post(ENDPOINTS.suggestions.photoDiagnostic, { stage, ...fields }).catch(() => {})

const entriesOf = (outcomes: SlotOutcome[]) => outcomes.flatMap(outcome => ('failure' in outcome ? [] : outcome))

function statsOf(outcomes: SlotOutcome[]) {
  // The keys must be the names in `SlotFailure`, since a failure is counted under its own name.
  const counts = {
    encodeFailed: 0,
    aiFallback: 0,
    primaryInvalid: 0,
    exception: 0,
    videoThumbFailed: 0,
    videoRejected: 0,
  }
  const failures = outcomes.filter(outcome => 'failure' in outcome)
  for (const { failure } of failures) counts[failure]++
  // Each failed slot gives at most one string, its errors joined and cut to length; those without
  // errors give none.
  const errors = failures.flatMap(({ errors }) => errors?.join(' | ').slice(0, REPORTED.errorLength) ?? [])
  return { ...counts, ok: outcomes.length - failures.length, videoThumbErrors: errors.slice(0, REPORTED.errors) }
}

const regenerated = jsonDocument('suggestion-regen-once-20261025.flag', 0)

/** An owner gets to see a new run once, whatever is cached. */
function takeRegeneration() {
  const isDue = useAuthStore.getState().user?.isOwner && !regenerated.read()
  // Set before the run begins, so a run that fails uses up the one chance too.
  if (isDue) regenerated.write(1)
  return isDue
}

function readCache(quarter: string) {
  const { date, version = 0, entries = [] } = photoCache.read()
  // An empty list counts as no cache, so a quarter that yielded nothing is tried again at the next
  // call.
  if (date !== quarter || version < CACHE_VERSION || entries.length === 0) return null
  return entries.flatMap(filesOf).every(hasCopy) ? entries : null
}

function keep(quarter: string, entries: PhotoSuggestionEntry[]) {
  recordRecentlyShown(entries.flatMap(({ assetIds }) => assetIds))
  photoCache.write({ date: quarter, version: CACHE_VERSION, entries })
  // A letter begun from an earlier suggestion still needs its pictures.
  const begun = [useMessageStore.getState(), ...unfinishedLetters()]
  const attached = begun.flatMap(({ draft }) => draft.attachments ?? []).map(({ url }) => url)
  try {
    removeCopiesExcept([...entries.flatMap(filesOf), ...attached])
  } catch {
    // The next run tries again.
  }
}

/** Two slots at a time. Their entries are handed on in the slots' order: a fast one waits for a slow one before it. */
async function buildAll(works: SlotWork[]) {
  const outcomes: SlotOutcome[] = []
  // Both workers draw from this one iterator, which gives each slot to just one of them.
  const waiting = works.entries()
  let settled = 0
  const worker = async () => {
    for (const [index, work] of waiting) {
      outcomes[index] = await buildEntry(work)
      // The run may have been stopped during the wait. Without this, its entries would reach the
      // store after it had been cleared.
      work.goOn()
      // If slots 1 and 2 are done before slot 0, `settled` stays 0, then goes to 3 at once. Failed
      // slots count as settled too, but give no entry.
      while (outcomes[settled]) settled++
      usePhotoRun.setState({ settled, entries: entriesOf(outcomes.slice(0, settled)) })
    }
  }
  await Promise.all(Array.from({ length: WORKERS }, worker))
  return outcomes
}

async function makeEntries({ quarter, people, dismissedIds }: Wish, goOn: () => void) {
  const access = await requestPhotoPermissionCalm()
  const photos = isPhotoAccessUsable(access) ? await poolOf('photo', dismissedIds) : null
  if (!photos?.assets.length) {
    const counts = await libraryCounts(REPORTED.albums).catch(error => ({
      photoErr: String(error).slice(0, REPORTED.photoErrLength),
    }))
    goOn()
    // Limited access is reported as granted, and `accessPrivileges` keeps the difference.
    const permission = access === 'limited' ? 'granted' : access
    const accessPrivileges = { granted: 'all', limited: 'limited', denied: 'none', undetermined: null }[access]
    report('empty_pool', { permission, accessPrivileges, recipientsCount: people.length, ...counts })
    return []
  }
  const videos = await poolOf('video', dismissedIds)
  const slots = await planSlots({ photos, videos }, { positionOf, looksCameraShot }, Date.now(), Math.random)
  // Gathering and planning took time, and a stopped run must not announce itself in the store.
  goOn()
  beginPhotoRun(quarter, slots)

  const referenceCandidates = await buildReferenceCandidates(people)
  const onStage = () => usePhotoRun.setState(({ staged }) => ({ staged: staged + 1 }))
  const outcomes = await buildAll(
    slots.flatMap((slot, index) => {
      // People take turns: with two of them, slots 0, 1 and 2 go to the first, the second and the
      // first. With nobody there is no placeholder, and every slot falls away.
      const placeholder = people[index % people.length]
      return placeholder ? { ...slot, placeholder, people, referenceCandidates, goOn, onStage } : []
    }),
  )

  const entries = entriesOf(outcomes)
  const stats = { slotCount: slots.length, ...statsOf(outcomes) }
  if (entries.length === 0) {
    report('all_entries_failed', { poolSize: photos.assets.length, ...stats })
    return []
  }
  if (videos.assets.length > 0 && !entries.some(({ video }) => video)) {
    const videoSlotCount = slots.filter(({ video }) => video).length
    report('no_video_attached', { videoPoolSize: videos.assets.length, videoSlotCount, ...stats })
  }
  keep(quarter, entries)
  return entries
}

async function run(wish: Wish, goOn: () => void) {
  try {
    const cached = takeRegeneration() ? null : readCache(wish.quarter)
    clearPhotoRun()
    return cached ?? (await makeEntries(wish, goOn))
  } catch (error) {
    // For a stopped run this throws again, so its promise rejects and no report is sent. Other
    // errors are reported and end in an empty list.
    goOn()
    report('uncaught_exception', { message: String(error) })
    return []
  }
}

let running: { entries: Promise<PhotoSuggestionEntry[]>; stop: () => void } | null = null

/**
 * The suggestions from the photo library for this quarter of the day; `usePhotoRun` tells how far their making is.
 * Who asks meanwhile waits for the same run. It fails only when it was stopped.
 */
export function getOrCreatePhotoSuggestions(wish: Wish): Promise<PhotoSuggestionEntry[]> {
  if (running) return running.entries
  let isStopped = false
  const goOn = () => {
    if (isStopped) throw new Error('photo_run_stopped')
  }
  const entries = run(wish, goOn).finally(() => {
    // After a stop, `running` may already hold the next run, which this one must not clear or mark
    // as finished.
    if (isStopped) return
    running = null
    usePhotoRun.setState({ isMaking: false })
  })
  running = { entries, stop: () => (isStopped = true) }
  return entries
}

/**
 * The run itself ends only at its next `goOn`. Letting go of it here lets a new call start afresh
 * instead of joining it.
 */
function stopRun() {
  running?.stop()
  running = null
  clearPhotoRun()
}

// No picture goes out under another user's name, nor after the user has said no.
onUserLeft(stopRun)
usePhotoLinkStore.subscribe(({ userOff }) => userOff && stopRun())
