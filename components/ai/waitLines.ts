/**
 * Holds the waiting texts for each kind of AI work, in the order of the work's stages. Each list
 * ends with the same request for patience, and the lists whose work is drafting from some source
 * share the line about writing.
 */
const WRITING = '편지 초안을 쓰고 있어요…'
const PATIENCE = '잠시만 기다려 주세요'

/** What the user reads while the AI works, by what it works on. */
export const WAIT_LINES = {
  write: ['한 줄의 뜻을 헤아리고 있어요…', WRITING, '마음을 담아 다듬고 있어요…', PATIENCE],
  refine: ['요청을 살펴보고 있어요…', '말씀하신 대로 고치고 있어요…', '편지를 다듬고 있어요…', PATIENCE],
  add: ['더할 이야기를 살펴보고 있어요…', '알맞은 자리를 찾고 있어요…', '내용을 녹여 넣고 있어요…', PATIENCE],
  reply: ['받은 편지를 읽고 있어요…', '답장 초안을 쓰고 있어요…', PATIENCE],
  voice: ['목소리를 듣고 있어요…', '하고 싶은 말을 정리하고 있어요…', WRITING, PATIENCE],
  photo: ['사진을 살펴보고 있어요…', '사진 속 이야기를 읽고 있어요…', WRITING, PATIENCE],
  link: ['링크를 열어 보고 있어요…', '글의 내용을 읽고 있어요…', WRITING, PATIENCE],
  event: ['일정을 살펴보고 있어요…', '그날의 마음을 떠올리고 있어요…', WRITING, PATIENCE],
  screenshots: ['스크린샷을 읽고 있어요…', '대화의 흐름을 살피고 있어요…', WRITING, PATIENCE],
  interview: ['답하신 이야기를 모으고 있어요…', '질문마다 마음을 담고 있어요…', '편지로 엮고 있어요…', PATIENCE],
  video: ['영상을 살펴보고 있어요…', '장면을 읽고 있어요…', WRITING, PATIENCE],
}
