import { tokenStore } from '@/device/storage/tokenStore'
import { type AddBalloonRecord, decideAddBalloon } from '@/domain/people/addBalloon'
import { dayKey } from '@/domain/time/calendarDay'

const KEY = 'talvo.peopleAddBalloon.v1'

let record: AddBalloonRecord = {}

async function load() {
  try {
    record = { ...JSON.parse((await tokenStore.get(KEY)) ?? '{}') }
  } catch {
    // What can't be read counts as never shown.
  }
}

let loading: Promise<void> | undefined
/** Read once; from then on the record in memory is the truth. */
const loaded = () => {
  loading ??= load()
  return loading
}

function save(changes: AddBalloonRecord) {
  record = { ...record, ...changes }
  tokenStore.set(KEY, JSON.stringify(record)).catch(() => {})
}

export async function shouldShowAddBalloon(now = new Date()) {
  await loaded()
  return decideAddBalloon(record, dayKey(now))
}

export async function markAddBalloonShown() {
  await loaded()
  const today = dayKey(new Date())
  save({ first: record.first ?? today, last: today })
}

/** The user has found out how to add someone. */
export async function markAddBalloonPressed() {
  await loaded()
  if (!record.pressed) save({ pressed: true })
}
