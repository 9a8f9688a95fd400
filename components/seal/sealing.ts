import { randomBytes } from '@/device/security/randomBytes'
import { generateSealCode } from '@/formats/sealCode'
import { type Sealing, sealLetter } from '@/formats/sealEnvelope'

export const newSealCode = () => generateSealCode(randomBytes)

/** The envelope that is saved as the letter's body, under `SEALED_TITLE`. */
export const sealForSend = (letter: Sealing) => sealLetter({ ...letter, randomBytes })
