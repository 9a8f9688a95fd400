/** @jest-environment ./e2e/phone/environment.js */
import { testWriting } from './writer'

// With two, each step picks a phone, and sealing becomes typing.
testWriting('nor is one that its writer changes on two phones by turns', 2)
