/*
 * Sends what is to be written, corrected or understood to the AI endpoints, with time limits that
 * differ by the kind of work. `post` sends the bodies and unwraps the answers; where blank words
 * would do harm, `withWords` checks them before the caller sees them. Picture addresses in link
 * previews and recipients are completed on the way. Nothing is caught here, so each caller has to
 * handle rejections.
 */
import type {
  AiDraft,
  ContextDraftRequest,
  EmojiMark,
  ImageDraftRequest,
  InlineFile,
  InstructionDraftRequest,
  InterviewLetterRequest,
  InterviewStart,
  InterviewTurn,
  RefineRequest,
  ReplyDraftRequest,
  SpellCorrection,
  TitleRequest,
  UrlDraftRequest,
  VoiceDraftRequest,
} from '@/domain/records/letters/aiWriting'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { hydrateLinkPreview } from '@/services/letters/letterMedia'
import { hydrateAvatar } from '@/services/media/mediaPaths'
import { refusalOf } from '@/services/refusal'

const SMALL_TIMEOUT_MS = 20_000
const SPELLCHECK_TIMEOUT_MS = 40_000
const DRAFT_TIMEOUT_MS = 45_000
const PAGE_TIMEOUT_MS = 60_000
const LONG_TIMEOUT_MS = 75_000
/**
 * This and the next are no limits by themselves: they are added to the draft's limit for each
 * picture and each candidate.
 */
const IMAGE_TIMEOUT_MS = 10_000
const CANDIDATE_TIMEOUT_MS = 5000

const post = async <Answer>(path: string, body: object, timeout: number) =>
  (await api.post<Answer>(path, body, { timeout })).data

/** An answer without words is a failure: it must not take the place of a letter. */
async function withWords<Answer extends object>(answer: Promise<Answer>, field: keyof Answer): Promise<Answer> {
  // A failed request rejects here with its own error, not with `empty_answer`.
  const words = (await answer)[field]
  // The type is checked first, since `trim` on a number would throw another error.
  if (typeof words !== 'string' || !words.trim()) throw new Error('empty_answer')
  // The promise is already settled, so nothing is sent twice. The words come back untrimmed.
  return answer
}

/** Whether a page was refused because it is a conversation with an AI, which only its user can read. */
export const isChatShare = (error: unknown) => refusalOf(error).reason === 'chat_share'

/** What the AI writes, titles, corrects and understands. Failures are the caller's to tell. */
export const aiService = {
  // Trimmed after the check, so the result is never empty.
  title: async (request: TitleRequest) =>
    (await withWords(post<{ title: string }>(ENDPOINTS.ai.title, request, SMALL_TIMEOUT_MS), 'title')).title.trim(),
  /** `variant` counts the earlier requests on the same text, whose emojis are to be avoided. `auto`: nobody has asked. */
  emojify: (units: string[], variant: number, avoid: string[], auto?: true) =>
    post<{ marks: EmojiMark[] }>(ENDPOINTS.ai.emojify, { units, variant, avoid, auto }, SMALL_TIMEOUT_MS),
  spellcheck: async (text: string, dictated = false): Promise<{ corrections: SpellCorrection[] }> => {
    const { corrections } = await post<{ corrections?: SpellCorrection[] }>(
      ENDPOINTS.ai.spellcheck,
      { text, dictated },
      SPELLCHECK_TIMEOUT_MS,
    )
    // No corrections is a proper result here, not a failure as with blank words.
    return { corrections: Array.isArray(corrections) ? corrections : [] }
  },
  refine: (request: RefineRequest) =>
    withWords(post<{ text: string }>(ENDPOINTS.ai.refine, request, DRAFT_TIMEOUT_MS), 'text'),

  // A draft may come back empty without an error, here as in `fromUrl`, `fromImage`, `fromVoice`
  // and `interviewCompose`. Callers must look before they replace any text with it.
  fromContext: (request: ContextDraftRequest) => post<AiDraft>(ENDPOINTS.ai.fromContext, request, DRAFT_TIMEOUT_MS),
  fromInstruction: (request: InstructionDraftRequest) =>
    withWords(post<AiDraft>(ENDPOINTS.ai.fromInstruction, request, DRAFT_TIMEOUT_MS), 'draft'),
  replyDraft: (request: ReplyDraftRequest) =>
    withWords(post<AiDraft>(ENDPOINTS.ai.replyDraft, request, DRAFT_TIMEOUT_MS), 'draft'),
  fromUrl: async (request: UrlDraftRequest): Promise<AiDraft> => {
    const draft = await post<AiDraft>(ENDPOINTS.ai.fromUrl, request, PAGE_TIMEOUT_MS)
    // A missing preview becomes null, so callers have one case to check.
    return { ...draft, linkPreview: draft.linkPreview ? hydrateLinkPreview(draft.linkPreview) : null }
  },
  fromImage: (request: ImageDraftRequest) => {
    const { images, referenceCandidates = [] } = request
    // Two pictures and one candidate add 20 + 5 = 25 seconds, which makes 70 with the 45 of a
    // draft.
    const lookingMs = images.length * IMAGE_TIMEOUT_MS + referenceCandidates.length * CANDIDATE_TIMEOUT_MS
    return post<AiDraft>(ENDPOINTS.ai.fromImage, request, DRAFT_TIMEOUT_MS + lookingMs)
  },
  fromVoice: (request: VoiceDraftRequest) => post<AiDraft>(ENDPOINTS.ai.fromVoice, request, LONG_TIMEOUT_MS),

  /** Asks about another person and another topic than the excluded ones. */
  interviewFirstQuestion: async (
    params: { recipientId?: string; excludeRecipientId?: string; excludeCategory?: string } = {},
  ): Promise<InterviewStart> => {
    // Axios leaves out parameters that are undefined, so without arguments nothing is excluded.
    const { data } = await api.get<InterviewStart>(ENDPOINTS.ai.interviewFirstQuestion, { params })
    return { ...data, recipient: data.recipient ? hydrateAvatar(data.recipient) : null }
  },
  interviewAnswer: (request: { audio: InlineFile; question: string }) =>
    post<{ answerText: string }>(ENDPOINTS.ai.interviewAnswer, request, LONG_TIMEOUT_MS),
  // The service keeps no state of the interview: the caller collects the turns and hands them over
  // each time.
  interviewNextQuestion: (request: { history: InterviewTurn[] }) =>
    post<{ question: string }>(ENDPOINTS.ai.interviewNextQuestion, request, DRAFT_TIMEOUT_MS),
  interviewCompose: (request: InterviewLetterRequest) =>
    post<AiDraft>(ENDPOINTS.ai.interviewCompose, request, LONG_TIMEOUT_MS),
}
