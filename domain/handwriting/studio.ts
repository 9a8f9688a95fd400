/*
 * Keeps the state of the writing desk as plain values: nextStudio takes a studio and a step and
 * returns the next studio without changing the old one. Steps that alter pages go through
 * withPages, which puts the former document on the undo list and empties the redo list; selecting,
 * turning and changing tools leave both lists alone. Whole documents are kept as history, which is
 * cheap because unchanged pages and strokes are shared between them. That sharing also lets
 * isSameWriting compare strokes by identity.
 */
import { shallow } from 'zustand/vanilla/shallow'
import { clamp } from '@/domain/math/clamp'
import {
  emptyHandwritten,
  encodeHandwritten,
  type HandwrittenDoc,
  type HandwrittenPage,
  type HandwrittenSticker,
  type HandwrittenStroke,
  HW_PAGE_W,
  isBlankHandwritten,
  trimHandwritten,
} from '@/formats/handwritten/document'

const MOST_UNDO_STEPS = 61
const CASCADE = { step: 30, length: 5 }

export type Tool = 'pen' | 'eraser' | 'sticker'

/** Handwritten pages while they are being written. */
export type Studio = {
  /**
   * Replaced, never changed in place: the undo and redo lists hold earlier documents that share
   * its pages.
   */
  doc: HandwrittenDoc
  /** Of the page on the desk. */
  index: number
  tool: Tool
  /** The place of a sticker in that page's list. */
  selected: number | null
  /**
   * The oldest first, so the last is what the next undo brings back. Beyond 61 the oldest is
   * dropped.
   */
  undo: HandwrittenDoc[]
  /**
   * The last is what was undone most recently. Undo and redo only move documents between the two
   * lists, so redoing can't take `undo` past its limit.
   */
  redo: HandwrittenDoc[]
}

/**
 * 'strokes' and 'stickers' carry the whole new list for the page on the desk, not just what was
 * added. 'addSticker' leaves out the place and the angle, which nextStudio fills in.
 */
export type StudioStep =
  | { type: 'strokes'; strokes: HandwrittenStroke[] }
  | { type: 'stickers'; stickers: HandwrittenSticker[] }
  | { type: 'addSticker'; sticker: Omit<HandwrittenSticker, 'x' | 'y' | 'a'> }
  | { type: 'select'; selected: number | null }
  | { type: 'tool'; tool: Tool }
  | { type: 'turn'; by: 1 | -1 }
  | { type: 'clearPage' | 'addPage' | 'undo' | 'redo' }

export const openStudio = (doc: HandwrittenDoc | null): Studio => ({
  doc: doc ?? emptyHandwritten(),
  index: 0,
  tool: 'pen',
  selected: null,
  undo: [],
  redo: [],
})

/**
 * One shared list, so a page without stickers gives the same reference on every call and a
 * comparison by identity sees no change. It must never be pushed to.
 */
const NO_STICKERS: HandwrittenSticker[] = []

export function currentPage({ doc, index }: Studio): Required<HandwrittenPage> {
  const { strokes = [], stickers = NO_STICKERS } = doc.pages[index] ?? {}
  return { strokes, stickers }
}

/**
 * Takes the document as it was before the change into the history. Any change of pages ends what
 * could be redone.
 */
const withPages = (studio: Studio, pages: HandwrittenPage[]): Studio => ({
  ...studio,
  doc: { ...studio.doc, pages },
  undo: [...studio.undo, studio.doc].slice(-MOST_UNDO_STEPS),
  redo: [],
})

/**
 * Only the page on the desk becomes a new object; the others keep theirs.
 */
const withOnPage = (studio: Studio, change: Partial<HandwrittenPage>) =>
  withPages(
    studio,
    studio.doc.pages.map((page, index) => (index === studio.index ? { ...page, ...change } : page)),
  )

/**
 * Drops the selection, since it is a place in the list of the page that is being left.
 */
const turnedTo = (studio: Studio, index: number): Studio => ({
  ...studio,
  index: clamp(index, 0, studio.doc.pages.length - 1),
  selected: null,
})

export function nextStudio(studio: Studio, step: StudioStep): Studio {
  const { doc, index, undo, redo } = studio
  switch (step.type) {
    case 'strokes':
      return withOnPage(studio, { strokes: step.strokes })
    case 'stickers':
      return withOnPage(studio, { stickers: step.stickers })
    case 'addSticker': {
      // Read before the sticker is added: the old length is both its step in the cascade and its
      // place in the new list.
      const { stickers } = currentPage(studio)
      // Each lands a little further down than the last, so that none hides another.
      const aside = ((stickers.length % CASCADE.length) - 2) * CASCADE.step
      // The middle of the page, moved by -60 to 60 both ways: the first sticker gets (0 - 2) * 30
      // = -60, the fifth 60.
      const place = { x: HW_PAGE_W / 2 + aside, y: Math.round((HW_PAGE_W / 2) * doc.r) + aside, a: 0 }
      const added = withOnPage(studio, { stickers: [...stickers, { ...step.sticker, ...place }] })
      return { ...added, tool: 'sticker', selected: stickers.length }
    }
    case 'select':
      return { ...studio, selected: step.selected }
    case 'tool':
      // A selection lasts only as long as the sticker tool is in hand.
      return { ...studio, tool: step.tool, selected: step.tool === 'sticker' ? studio.selected : null }
    case 'turn':
      return turnedTo(studio, index + step.by)
    case 'clearPage':
      return { ...withOnPage(studio, { strokes: [], stickers: [] }), selected: null }
    case 'addPage':
      // The new page goes to the end, wherever the user is, and its index is the old page count.
      // The pages must be added before turning, or the clamp would stop at the former last page.
      return turnedTo(withPages(studio, [...doc.pages, { strokes: [] }]), doc.pages.length)
    case 'undo': {
      // Without history the same studio object comes back. Otherwise the index stays where it is,
      // clamped in case the earlier document has fewer pages; it doesn't turn to the page that
      // changed.
      const before = undo.at(-1)
      return before
        ? turnedTo({ ...studio, doc: before, undo: undo.slice(0, -1), redo: [...redo, doc] }, index)
        : studio
    }
    case 'redo': {
      const after = redo.at(-1)
      return after ? turnedTo({ ...studio, doc: after, undo: [...undo, doc], redo: redo.slice(0, -1) }, index) : studio
    }
  }
}

/** The letter's body for these pages: none while they are blank. */
export const bodyOf = (doc: HandwrittenDoc) => (isBlankHandwritten(doc) ? '' : encodeHandwritten(trimHandwritten(doc)))

const isSameList = <T>(one: T[], other: T[], isSame: (one: T, other: T | undefined) => boolean) =>
  one.length === other.length && one.every((item, place) => isSame(item, other[place]))

/**
 * Strokes must be the very same objects, so a document decoded anew would count as different.
 * Stickers are compared field by field, because moving one and putting it back makes a new object.
 * A page without a list equals one with an empty list.
 */
const isSamePage = (one: HandwrittenPage, other: HandwrittenPage | undefined) =>
  isSameList(one.strokes, other?.strokes ?? [], Object.is) &&
  isSameList(one.stickers ?? [], other?.stickers ?? [], shallow)

/** Whether two stages of one visit give the same body. Cheap enough to ask after every stroke: nothing is encoded. */
export const isSameWriting = (one: HandwrittenDoc, other: HandwrittenDoc) =>
  isSameList(trimHandwritten(one).pages, trimHandwritten(other).pages, isSamePage)
