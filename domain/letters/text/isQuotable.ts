import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { isSealedBody } from '@/formats/sealedBody'

/** Whether a reply can be written against a body. The words of a sealed letter never leave the device, also once it is open. */
export const isQuotable = (body: string) => !!body.trim() && !isHandwrittenBody(body) && !isSealedBody(body)
