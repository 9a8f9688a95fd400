/*
 * Gives the compose screen its AI writing actions: proposing a title, refining the body and
 * drafting a reply. A request goes through run, which refuses a second one while one is running,
 * and work, which hands over the answer if title, body and reader still match those of the render
 * that asked. Accepted text is written to the message store through change, which first records
 * what stood there. The history of those pairs lives in this hook's own state, while the draft and
 * its authorship live in the store, so undo has to compare the two before it restores anything.
 */
import { useState } from 'react'
import { askIfSealed } from '@/components/ai/askIfSealed'
import { timeNow } from '@/device/system/clock'
import { extractFirstUrl } from '@/domain/letters/text/bodyLinks'
import { recipientTone, toneEndingRule, toneRewriteInstruction } from '@/domain/letters/text/tones'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { AiDraft, RefineRequest } from '@/domain/records/letters/aiWriting'
import type { ReplyContext } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient, Tone } from '@/domain/records/people/recipient'
import { isBegun } from '@/domain/writing/draftState'
import { withNoteApart } from '@/domain/writing/practiceNote'
import { onlyReader, readerOf } from '@/domain/writing/reader'
import { aiService } from '@/services/writing/ai'
import { type DraftCompanions, useMessageStore } from '@/stores/letters/message'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** Who wrote the body: the AI, for whom, and whether the user has changed it since. */
type Authorship = Pick<DraftCompanions, 'draftAiNotesAppliedFor' | 'draftBodyHandEdited' | 'draftAiOriginalBody'>
/** Some texts of the letter at one time; with a body comes its authorship. */
type Version = { draft: Pick<ComposeDraft, 'title' | 'body' | 'isPractice' | 'linkPreview'>; authorship?: Authorship }
type Change = { before: Version; after: Version }

type Task = 'title' | 'refine' | 'reply'
const FAILURES: Record<Task, string> = {
  title: '제목을 짓지 못했어요',
  refine: '다듬지 못했어요',
  reply: '답장 초안을 쓰지 못했어요',
}

/** What stands now where `version` has its texts. */
function presentOf({ draft, authorship }: Version): Version {
  // Reads the store and not a render, so it is right inside callbacks that finish later. The keys
  // of the version decide what is copied: a version with a title alone yields a title alone, so
  // undoing it leaves the body untouched.
  const { draft: now, draftAiNotesAppliedFor, draftBodyHandEdited, draftAiOriginalBody } = useMessageStore.getState()
  return {
    draft: {
      ...('title' in draft && { title: now.title }),
      ...('body' in draft && { body: now.body, isPractice: now.isPractice, linkPreview: now.linkPreview }),
    },
    authorship: authorship && { draftAiNotesAppliedFor, draftBodyHandEdited, draftAiOriginalBody },
  }
}

/**
 * A missing authorship spreads to nothing and leaves those fields as they are. A key that is
 * present with an undefined value does overwrite, which is how undo can take a title back to
 * having none.
 */
const put = ({ draft, authorship }: Version) =>
  useMessageStore.setState(now => ({ ...authorship, draft: { ...now.draft, ...draft } }))

/**
 * Absent and empty text count as equal. A field that neither version carries is equal too, so a
 * title change is compared by its title alone.
 */
const isSameText = ({ draft: one }: Version, { draft: other }: Version) =>
  (one.title ?? '') === (other.title ?? '') && (one.body ?? '') === (other.body ?? '')

/** What the AI does to the draft. Each change can be undone. */
export function useAiHelp() {
  const draft = useMessageStore(store => store.draft)
  const { body = '', title = '', postcard } = draft
  const [history, setHistory] = useState<Change[]>([])
  const [running, setRunning] = useState<Task | null>(null)
  const person = onlyReader(draft)

  // The present texts must be read before put overwrites them. Since they are taken with the keys
  // of the new version, both halves of the history entry cover the same fields.
  const change = (after: Version) => {
    const before = presentOf(after)
    setHistory(earlier => [...earlier, { before, after }])
    put(after)
  }
  /** `writtenFor` is given for a body that the AI has written for someone, or for nobody. */
  const putBody = (written: Version['draft'], writtenFor?: string | null) => {
    const { draft, draftAiNotesAppliedFor } = useMessageStore.getState()
    // The preview belongs to the first link of the body. If the new text begins with another link,
    // or has lost it, the preview is cleared; the old one is still in the history entry and
    // returns with undo.
    const keepsLink = extractFirstUrl(written.body ?? '') === extractFirstUrl(draft.body ?? '')
    change({
      draft: { ...written, linkPreview: keepsLink ? draft.linkPreview : null },
      authorship: {
        draftAiNotesAppliedFor: writtenFor === undefined ? draftAiNotesAppliedFor : writtenFor,
        draftBodyHandEdited: false,
        draftAiOriginalBody: null,
      },
    })
  }
  // A postcard is named after its place.
  const takeDraft = ({ title, draft, help }: AiDraft) => {
    // For a postcard the title key is left out altogether, so neither this change nor its undo
    // touches the title.
    putBody(withNoteApart({ ...(!postcard && { title }), body: draft, isPractice: false }), person?.id ?? null)
    if (help) sheetAlert('잠깐만요', help)
  }

  /** Asks the AI, and takes its answer unless the letter has been changed or left meanwhile. */
  const work = async <Answer>(task: Task, ask: () => Promise<Answer>, take: (answer: Answer) => void) => {
    setRunning(task)
    try {
      const answer = await ask()
      const now = useMessageStore.getState().draft
      // The left side is the store as it is now, the right side is what the asking render saw. An
      // answer that no longer fits is dropped without a notice.
      if ((now.body ?? '') === body && (now.title ?? '') === title && onlyReader(now) === person) take(answer)
    } catch {
      showTryLater(FAILURES[task])
    } finally {
      setRunning(null)
    }
  }
  const run = <Answer>(...help: Parameters<typeof work<Answer>>) => {
    if (!running) askIfSealed(() => work(...help))
  }
  const refine = (request: Omit<RefineRequest, 'text'>, writtenFor?: string) =>
    run(
      'refine',
      () => aiService.refine({ text: body, ...request }),
      ({ text }) => putBody({ body: text }, writtenFor),
    )

  const undo = ({ before, after }: Change) => {
    // Say the AI turned an empty body into "A" and the user then typed "AB". Undo finds "AB"
    // instead of "A", puts the empty body back and leaves the entry "AB" to empty in the history.
    // The next undo finds the empty body as expected, adds no entry and restores "AB".
    const present = presentOf(before)
    // What was typed since comes back with the next press.
    const back = isSameText(present, after) ? [] : [{ before: present, after: before }]
    setHistory([...history.slice(0, -1), ...back])
    put(before)
  }
  const last = history.at(-1)
  const isEmptied = last && !isBegun(draft) && isSameText(presentOf(last.before), last.after)

  return {
    running,
    undo: last && (() => undo(last)),
    /** There while an undo has left nothing of a letter. What was typed before would go with the screen. */
    bringBack: isEmptied ? () => undo(last) : undefined,
    takeDraft,
    takeBody: (body: string) => putBody({ body }),

    // The change carries no authorship, so who wrote the body stays as recorded. An empty title is
    // passed as undefined, leaving nothing to avoid.
    proposeTitle: () =>
      run(
        'title',
        () =>
          aiService.title({ body, recipientName: person?.name, relation: person?.relation, avoid: title || undefined }),
        answer => change({ draft: { title: answer } }),
      ),
    rewriteInTone: (tone: Tone) => refine({ instruction: toneRewriteInstruction(tone), preserveLineBreaks: true }),
    rewriteInStyle: (mode: string, tone?: Tone) => refine({ mode, tone }),
    // Unlike the two rewrites above, this one passes the reader's id on, so the body is recorded
    // as written for that person.
    fitTo: (reader: Recipient) => {
      const wish = `${reader.name}에게 쓰는 평소 내 말투에 맞게 다듬어 주세요. 내용과 사실은 바꾸지 마세요.`
      const instruction = `${wish} ${toneEndingRule(recipientTone(reader))}`
      return refine({ recipientId: reader.id, relation: reader.relation, instruction }, reader.id)
    },
    // The order of the spreads matters: for a letter to oneself the later name and relation
    // replace those of the reader.
    draftReply: ({ title, body, fromName, toSelf }: ReplyContext) =>
      run(
        'reply',
        () =>
          aiService.replyDraft({
            received: { title, body, fromName },
            ...readerOf(person, timeNow()),
            recipientId: person && !isSelfRecipientId(person.id) ? person.id : undefined,
            recipientName: person?.name ?? fromName,
            ...(toSelf && { recipientName: '나', relation: '나' }),
            toSelf,
          }),
        takeDraft,
      ),
  }
}

export type AiHelp = ReturnType<typeof useAiHelp>
