/** @jest-environment ./e2e/phone/environment.js */
import { testWriting } from './writer'

// With one phone, the random writer also seals letters.
testWriting('no letter is lost, doubled, or sent against its writer’s will', 1)
