/*
 * Adds the media calls to a service: uploads, folders of files open to anyone, the sound check of
 * a video, and link cards. An upload's bytes stay in the raw request and flow through
 * `withinLimit` into `storeMedia`, so the size is checked while they are being stored. Setting up
 * the calls also sets up the morning job that deletes leftover files.
 */
import { open } from 'node:fs/promises'
import { join } from 'node:path'
import files from '@fastify/static'
import { z } from 'zod'
import { hasSoundTrack } from '@/formats/mp4Sound'
import { isUpload } from '@/server/core/requests/hostedMedia'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { leftovers } from './leftovers'
import { linkCard, readLinkCard, webAddress } from './linkCard'
import { mediaFile, storeMedia } from './store'

const UPLOAD_LIMIT_BYTES = 80_000_000

const tooLarge = () => new Refusal(413, 'too_large')

/** Ends a body that grows beyond the limit; one that says so beforehand never gets here. */
async function* withinLimit(body: AsyncIterable<Uint8Array>) {
  let bytes = 0
  for await (const chunk of body) {
    bytes += chunk.length
    // Thrown before the chunk is passed on, so the reader never receives more than the limit. The
    // error comes up in whoever reads the generator, here `storeMedia`.
    if (bytes > UPLOAD_LIMIT_BYTES) throw tooLarge()
    yield chunk
  }
}

/**
 * Reads only the stretches that `hasSoundTrack` asks for, so a large video is not loaded whole.
 * Any failure to open the file counts as not found.
 */
async function videoHasAudio(file: string) {
  const handle = await open(file).catch(() => {
    throw notFound()
  })
  try {
    const { size } = await handle.stat()
    return await hasSoundTrack(size, async (offset, length) => {
      const { buffer, bytesRead } = await handle.read(Buffer.alloc(length), 0, length, offset)
      // A read near the end of the file can bring fewer bytes than asked for. The rest of the
      // buffer is zeros, which must not pass for content.
      return buffer.subarray(0, bytesRead)
    })
  } finally {
    await handle.close()
  }
}

export function mediaCalls(service: Service) {
  leftovers(service)
  const { http, mediaFolder } = service

  // The bytes of an upload are left in the request, to go to disk without passing through memory.
  http.fastify.addContentTypeParser('application/octet-stream', (_request, _payload, done) => done(null))

  http.post(
    ENDPOINTS.uploads,
    { query: z.object({ ext: z.string().toLowerCase().default('') }) },
    async ({ user, query, request }) => {
      // Without a `content-length` this compares NaN, which is never greater, so the upload goes
      // on and `withinLimit` does the counting.
      if (Number(request.headers['content-length']) > UPLOAD_LIMIT_BYTES) throw tooLarge()
      const { path, width, height, data } = await storeMedia(service, user.id, query.ext, withinLimit(request.raw))
      return { url: path, thumbUrl: data.thumbUrl, width, height }
    },
  )

  /** To anyone, signed in or not. */
  const serveFolder = (root: string, path: string) =>
    http.fastify.register(files, {
      root,
      prefix: `/api${path}/`,
      index: false,
      dotfiles: 'ignore',
      // A file never changes under its name.
      maxAge: '1y',
      immutable: true,
      decorateReply: false,
      setHeaders: reply => reply.setHeader('X-Content-Type-Options', 'nosniff'),
    })
  serveFolder(mediaFolder, ENDPOINTS.uploads)
  serveFolder(join(__dirname, 'fonts'), ENDPOINTS.fonts)
  serveFolder(join(__dirname, 'bgm'), ENDPOINTS.bgm)
  serveFolder(join(__dirname, 'samplePhotos'), ENDPOINTS.samplePhotos)

  http.get(ENDPOINTS.hasAudio, { query: z.object({ url: z.string().refine(isUpload) }) }, async ({ query }) => ({
    audio: await videoHasAudio(mediaFile(service, query.url)),
  }))

  http.post(ENDPOINTS.linkPreview, { body: z.object({ url: z.string().max(2000) }) }, async ({ body }) => ({
    preview: await readLinkCard(body.url),
  }))

  // An uploaded `image` goes before an `imageUrl`. An `imageUrl` that is no web address becomes
  // null and the card is still made, but an `image` that is no upload refuses the call.
  http.post(
    ENDPOINTS.linkPreviewFromMeta,
    {
      body: z.object({
        url: webAddress,
        title: z.string().trim().min(1).max(300),
        description: z.string().max(1000).nullish(),
        image: z.string().refine(isUpload).nullish(),
        imageUrl: webAddress.nullish().catch(null),
      }),
    },
    ({ body: { url, title, description = null, image, imageUrl } }) => ({
      preview: linkCard(url, { title, description, image: image ?? imageUrl ?? null }),
    }),
  )
}
