/*
 * Answers whether the balloon of a kind is due and keeps the record that this rests on, under
 * three keys for each kind. The rules themselves are domain functions that turn one record into
 * the next. A map holds a promise of each record, and changes are chained onto it, so they apply
 * in the order of the calls. Saving follows each change, but nobody waits for it.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { dayKey } from '@/domain/time/calendarDay'
import {
  type AiBalloonKind,
  type AiBalloonRecord,
  afterDismissal,
  afterPress,
  afterShow,
  aiBalloonReport,
  isAiBalloonDue,
  NEW_AI_BALLOON,
} from '@/domain/writing/aiBalloon'
import { readSavedJson } from '@/stores/savedJson'

const keysOf = (kind: AiBalloonKind) => ({
  pressed: `talvo.aiFabBalloonPressed.v2.${kind}`,
  seen: `talvo.aiFabBalloonSeen.v1.${kind}`,
  remind: `talvo.aiFabBalloonRemind.v1.${kind}`,
})

async function load(kind: AiBalloonKind): Promise<AiBalloonRecord> {
  const keys = keysOf(kind)
  const [pressed, seen, remind] = await Promise.all([
    readSavedJson(keys.pressed),
    readSavedJson<object>(keys.seen),
    readSavedJson<object>(keys.remind),
  ])
  // Only a saved number 1 counts as pressed. Fields that a saved object lacks, or all of them if
  // there is none, come from the new record.
  return {
    pressed: pressed === 1,
    seen: { ...NEW_AI_BALLOON.seen, ...seen },
    remind: { ...NEW_AI_BALLOON.remind, ...remind },
  }
}

/**
 * `pressed` is written only when true; a false one leaves its key as it is.
 */
function save(kind: AiBalloonKind, { pressed, seen, remind }: AiBalloonRecord) {
  const keys = keysOf(kind)
  Promise.all([
    tokenStore.set(keys.seen, JSON.stringify(seen)),
    tokenStore.set(keys.remind, JSON.stringify(remind)),
    pressed && tokenStore.set(keys.pressed, '1'),
  ]).catch(() => {}) // unsaved, it still holds until the next start
}

/** Read once; from then on the records in memory are the truth. */
const records = new Map<AiBalloonKind, Promise<AiBalloonRecord>>()

function recordOf(kind: AiBalloonKind) {
  const record = records.get(kind) ?? load(kind)
  // The promise is stored before it settles, so callers that ask at once share one load.
  records.set(kind, record)
  return record
}

function change(kind: AiBalloonKind, next: (record: AiBalloonRecord, now: Date) => AiBalloonRecord) {
  const changed = recordOf(kind).then(record => next(record, new Date()))
  // Replaced at once, not after the change is done: a second change in the same moment builds on
  // the first instead of overwriting it.
  records.set(kind, changed)
  changed.then(record => save(kind, record))
}

export async function shouldShowAiBalloon(kind: AiBalloonKind) {
  const record = await recordOf(kind)
  // A press whose day was never saved counts from the first look.
  if (record.pressed && !record.remind.pressedDay) change(kind, afterPress)
  // Judges the record as it was before the change above, which only later looks see.
  return isAiBalloonDue(kind, record, new Date())
}
export const markAiFabShown = (kind: AiBalloonKind) => change(kind, afterShow)
export const markAiFabPressed = (kind: AiBalloonKind) => change(kind, afterPress)
export const markAiFabDismissed = (kind: AiBalloonKind) => change(kind, afterDismissal)

const KINDS: AiBalloonKind[] = ['one', 'branch']

/** The schedules of both kinds, in words. */
export async function describeAiFabBalloon(now = new Date()) {
  const reports = await Promise.all(KINDS.map(async kind => aiBalloonReport(kind, await recordOf(kind), now)))
  return [`오늘: ${dayKey(now)}`, ...reports].join('\n\n')
}

/** From here on the balloon comes as in a newly installed app. */
export async function resetAiFabBalloon() {
  for (const kind of KINDS) {
    // Comes before the keys are removed, so that a look in between doesn't load the old values.
    records.set(kind, Promise.resolve(NEW_AI_BALLOON))
    for (const key of Object.values(keysOf(kind))) await tokenStore.remove(key).catch(() => {})
  }
}
