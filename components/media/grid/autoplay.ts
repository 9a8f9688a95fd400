import type { RefObject } from 'react'
import { AppState, type View } from 'react-native'
import { windowSize } from '@/device/drawing/windowSize'

// Of all videos on screen only one plays by itself: the one nearest the middle of the window.

const LOOK_MS = 300
const MEASURE_MS = 250
/** The distance of a video whose place is not known: it plays when no other can. */
const FAR = 1_000_000
/** By so much another must be nearer to take over, or two videos would flicker while the page scrolls between them. */
const TAKE_OVER_PX = 70

export type AutoplayEntry = {
  ref: RefObject<Pick<View, 'measureInWindow'> | null>
  /** Whether it may play now. */
  enabled: () => boolean
  onChange: (isLive: boolean) => void
  /** The videos of a group count as one, and play in their `order`. */
  group?: string
  order?: number
}

/** A single video, or those of a group that can be seen. */
type Candidate = { members: AutoplayEntry[]; distance: number }

const entries = new Set<AutoplayEntry>()
/** Whose turn it is in each group. */
const turns = new Map<string, AutoplayEntry>()
let candidates: Candidate[] = []
let live: AutoplayEntry | undefined
let timer: ReturnType<typeof setInterval> | undefined
let isLooking = false

const overlap = (start: number, size: number, room: number) =>
  Math.max(0, Math.min(start + size, room) - Math.max(start, 0))

/** How far a video is from the middle of the window; null when less than half of it shows. */
function distanceOf({ ref: { current: view } }: AutoplayEntry): Promise<number | null> {
  return new Promise(resolve => {
    if (!view) return resolve(null)
    const giveUp = setTimeout(() => resolve(FAR), MEASURE_MS)
    view.measureInWindow((x, y, width, height) => {
      clearTimeout(giveUp)
      if (!(width > 0 && height > 0)) return resolve(FAR)
      const window = windowSize()
      const shown = (overlap(x, width, window.width) * overlap(y, height, window.height)) / (width * height)
      resolve(shown < 0.5 ? null : Math.abs(y + height / 2 - window.height / 2))
    })
  })
}

async function nearestFirst(): Promise<Candidate[]> {
  const enabled = [...entries].filter(entry => entry.enabled())
  const measured = await Promise.all(enabled.map(async entry => ({ entry, distance: await distanceOf(entry) })))
  const found = new Map<string | AutoplayEntry, Candidate>()
  for (const { entry, distance } of measured) {
    if (distance === null || !entries.has(entry)) continue
    const key = entry.group ?? entry
    const known = found.get(key) ?? { members: [], distance }
    const members = [...known.members, entry].sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
    found.set(key, { members, distance: Math.min(known.distance, distance) })
  }
  return [...found.values()].sort((a, b) => a.distance - b.distance)
}

function choose(): AutoplayEntry | undefined {
  const [nearest] = candidates
  if (!nearest) return undefined
  const playing = candidates.find(({ members }) => live && members.includes(live))
  const { members } = playing && playing.distance - nearest.distance < TAKE_OVER_PX ? playing : nearest
  return members.find(member => member.group && turns.get(member.group) === member) ?? members[0]
}

async function look() {
  if (isLooking) return
  isLooking = true
  try {
    candidates = AppState.currentState === 'active' ? await nearestFirst() : []
    const chosen = choose()
    if (chosen?.group) turns.set(chosen.group, chosen)
    if (chosen === live) return
    live?.onChange(false)
    live = chosen
    live?.onChange(true)
  } finally {
    isLooking = false
  }
}

/** Lets a video compete for playing. Gives the function that ends it. */
export function registerAutoplay(entry: AutoplayEntry): () => void {
  entries.add(entry)
  timer ??= setInterval(look, LOOK_MS)
  setTimeout(look, 0)
  return () => {
    entries.delete(entry)
    if (live === entry) live = undefined
    if (entries.size > 0) return
    clearInterval(timer)
    timer = undefined
    turns.clear()
    candidates = []
  }
}

/** Passes the turn on to the next video of a group that can be seen. */
export function advanceAutoplayGroup(group: string) {
  const members = candidates.find(({ members }) => members[0]?.group === group)?.members ?? []
  const current = turns.get(group)
  const next = (current && members[members.indexOf(current) + 1]) ?? members[0]
  if (!next) return
  turns.set(group, next)
  look()
}
