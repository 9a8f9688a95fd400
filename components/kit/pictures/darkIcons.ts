/*
 * Swaps a bundled picture for its dark variant. The pairs are set up once, when the module loads,
 * and `darkIconOf` then looks up the source a caller hands over. A source without a pair comes
 * back unchanged, so a caller may pass whatever picture it holds, and a dark variant comes back as
 * itself because none of them is a key. Nothing here looks at the current colour scheme: whoever
 * calls decides when a dark picture is wanted.
 */
import type { ImageSourcePropType } from 'react-native'

/**
 * Keys are compared by identity. That works because requiring the same asset gives the same value
 * everywhere, so a screen's own require of action-icon-camera.png finds the first pair, while a
 * freshly built `{ uri }` object matches nothing. Metro resolves the paths while bundling, so each
 * has to be a literal string and can't be put together from a name and '-dark'. The idphoto banner
 * has separate pairs for its base, eyes and mouth: leaving one out raises no error, that picture
 * just stays the light one. If a key were listed twice, the later pair would win.
 */
export const DARK_TWINS = new Map<ImageSourcePropType, ImageSourcePropType>([
  [require('@/assets/images/action-icon-camera.png'), require('@/assets/images/action-icon-camera-dark.png')],
  [require('@/assets/images/action-icon-freehand.png'), require('@/assets/images/action-icon-freehand-dark.png')],
  [
    require('@/assets/images/action-icon-idphoto-banner-base.png'),
    require('@/assets/images/action-icon-idphoto-banner-base-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-idphoto-banner.png'),
    require('@/assets/images/action-icon-idphoto-banner-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-idphoto-banner-eye-l.png'),
    require('@/assets/images/action-icon-idphoto-banner-eye-l-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-idphoto-banner-eye-r.png'),
    require('@/assets/images/action-icon-idphoto-banner-eye-r-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-idphoto-banner-mouth.png'),
    require('@/assets/images/action-icon-idphoto-banner-mouth-dark.png'),
  ],
  [require('@/assets/images/action-icon-idphoto.png'), require('@/assets/images/action-icon-idphoto-dark.png')],
  [
    require('@/assets/images/action-icon-interview-banner.png'),
    require('@/assets/images/action-icon-interview-banner-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-interview-banner-dot0.png'),
    require('@/assets/images/action-icon-interview-banner-dot0-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-interview-banner-dot1.png'),
    require('@/assets/images/action-icon-interview-banner-dot1-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-interview-banner-dot2.png'),
    require('@/assets/images/action-icon-interview-banner-dot2-dark.png'),
  ],
  [require('@/assets/images/action-icon-interview.png'), require('@/assets/images/action-icon-interview-dark.png')],
  [require('@/assets/images/action-icon-photo.png'), require('@/assets/images/action-icon-photo-dark.png')],
  [require('@/assets/images/action-icon-screenshot.png'), require('@/assets/images/action-icon-screenshot-dark.png')],
  [require('@/assets/images/action-icon-voice.png'), require('@/assets/images/action-icon-voice-dark.png')],
  [
    require('@/assets/images/action-icon-voice-female-banner-base.png'),
    require('@/assets/images/action-icon-voice-female-banner-base-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-voice-female-banner.png'),
    require('@/assets/images/action-icon-voice-female-banner-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-voice-female-banner-wave1.png'),
    require('@/assets/images/action-icon-voice-female-banner-wave1-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-voice-female-banner-wave2.png'),
    require('@/assets/images/action-icon-voice-female-banner-wave2-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-voice-female.png'),
    require('@/assets/images/action-icon-voice-female-dark.png'),
  ],
  [
    require('@/assets/images/action-icon-words-banner.png'),
    require('@/assets/images/action-icon-words-banner-dark.png'),
  ],
  [require('@/assets/images/action-icon-words.png'), require('@/assets/images/action-icon-words-dark.png')],
  [require('@/assets/images/legacy-icon-care.png'), require('@/assets/images/legacy-icon-care-dark.png')],
  [require('@/assets/images/legacy-icon-eye.png'), require('@/assets/images/legacy-icon-eye-dark.png')],
  [require('@/assets/images/legacy-icon-legal.png'), require('@/assets/images/legacy-icon-legal-dark.png')],
  [require('@/assets/images/legacy-icon-lock.png'), require('@/assets/images/legacy-icon-lock-dark.png')],
  [require('@/assets/images/legacy-icon-will.png'), require('@/assets/images/legacy-icon-will-dark.png')],
  [require('@/assets/images/legal-icon-handwritten.png'), require('@/assets/images/legal-icon-handwritten-dark.png')],
  [require('@/assets/images/legal-icon-leaf.png'), require('@/assets/images/legal-icon-leaf-dark.png')],
  [require('@/assets/images/legal-icon-notary.png'), require('@/assets/images/legal-icon-notary-dark.png')],
  [require('@/assets/images/legal-icon-recording.png'), require('@/assets/images/legal-icon-recording-dark.png')],
  [require('@/assets/images/me-icon-build.png'), require('@/assets/images/me-icon-build-dark.png')],
  [require('@/assets/images/me-icon-death.png'), require('@/assets/images/me-icon-death-dark.png')],
  [require('@/assets/images/me-icon-feedback.png'), require('@/assets/images/me-icon-feedback-dark.png')],
  [require('@/assets/images/me-icon-handwriting.png'), require('@/assets/images/me-icon-handwriting-dark.png')],
  [require('@/assets/images/me-icon-inquiry.png'), require('@/assets/images/me-icon-inquiry-dark.png')],
  [require('@/assets/images/me-icon-link.png'), require('@/assets/images/me-icon-link-dark.png')],
  [require('@/assets/images/me-icon-notice.png'), require('@/assets/images/me-icon-notice-dark.png')],
  [require('@/assets/images/me-icon-ota.png'), require('@/assets/images/me-icon-ota-dark.png')],
  [require('@/assets/images/me-icon-photo.png'), require('@/assets/images/me-icon-photo-dark.png')],
  [require('@/assets/images/me-icon-plan.png'), require('@/assets/images/me-icon-plan-dark.png')],
  [require('@/assets/images/me-icon-receive.png'), require('@/assets/images/me-icon-receive-dark.png')],
  [require('@/assets/images/me-icon-stationery.png'), require('@/assets/images/me-icon-stationery-dark.png')],
  [require('@/assets/images/me-icon-words.png'), require('@/assets/images/me-icon-words-dark.png')],
  [require('@/assets/images/me-icon-writing.png'), require('@/assets/images/me-icon-writing-dark.png')],
  [require('@/assets/images/people-icon-contact.png'), require('@/assets/images/people-icon-contact-dark.png')],
  [require('@/assets/images/people-icon-manual.png'), require('@/assets/images/people-icon-manual-dark.png')],
  [require('@/assets/images/people-icon-pet.png'), require('@/assets/images/people-icon-pet-dark.png')],
  [
    require('@/assets/images/point-icon-add-recipient.png'),
    require('@/assets/images/point-icon-add-recipient-dark.png'),
  ],
  [require('@/assets/images/point-icon-alive.png'), require('@/assets/images/point-icon-alive-dark.png')],
  [require('@/assets/images/point-icon-daily-memo.png'), require('@/assets/images/point-icon-daily-memo-dark.png')],
  [require('@/assets/images/point-icon-games.png'), require('@/assets/images/point-icon-games-dark.png')],
  [require('@/assets/images/point-icon-letter-start.png'), require('@/assets/images/point-icon-letter-start-dark.png')],
  [require('@/assets/images/point-icon-music-letter.png'), require('@/assets/images/point-icon-music-letter-dark.png')],
  [require('@/assets/images/point-icon-narration.png'), require('@/assets/images/point-icon-narration-dark.png')],
  [require('@/assets/images/point-icon-photo-first.png'), require('@/assets/images/point-icon-photo-first-dark.png')],
  [require('@/assets/images/point-icon-photo-gen.png'), require('@/assets/images/point-icon-photo-gen-dark.png')],
  [
    require('@/assets/images/point-icon-remove-recipient.png'),
    require('@/assets/images/point-icon-remove-recipient-dark.png'),
  ],
  [require('@/assets/images/point-icon-schedule.png'), require('@/assets/images/point-icon-schedule-dark.png')],
  [
    require('@/assets/images/point-icon-schedule-delete.png'),
    require('@/assets/images/point-icon-schedule-delete-dark.png'),
  ],
  [require('@/assets/images/point-icon-send.png'), require('@/assets/images/point-icon-send-dark.png')],
  [require('@/assets/images/point-icon-send-later.png'), require('@/assets/images/point-icon-send-later-dark.png')],
  [
    require('@/assets/images/point-icon-signature-first.png'),
    require('@/assets/images/point-icon-signature-first-dark.png'),
  ],
  [require('@/assets/images/point-icon-signup-bonus.png'), require('@/assets/images/point-icon-signup-bonus-dark.png')],
  [require('@/assets/images/point-icon-voice-first.png'), require('@/assets/images/point-icon-voice-first-dark.png')],
  [require('@/assets/images/point-icon-words-first.png'), require('@/assets/images/point-icon-words-first-dark.png')],
])

/** The same drawing in light colours, where a picture has one. */
export const darkIconOf = (source: ImageSourcePropType) => DARK_TWINS.get(source) ?? source
