// What the menus call the places that texts elsewhere lead to.

export const NARRATION_PHOTO = '내 낭독 사진'
export const NARRATION_VOICE = '내 낭독 목소리'
export const SETTINGS = '설정'
export const PRIVATE_VIEW = '나만 보기'
export const PRIVATE_VIEW_PATH = `${SETTINGS} > ${PRIVATE_VIEW}`
