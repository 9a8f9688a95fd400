import type * as phone from './files'

/** The address of a picked or made file. It has no ending of its own, so the file's name goes along behind a "#". */
export const addressOf = (file: Blob, name: string) => `${URL.createObjectURL(file)}#${encodeURIComponent(name)}`

/** Lets the user choose files of the page's machine; none when they leave without. */
export async function chooseFiles(kind: { accept?: string; multiple?: boolean }): Promise<File[]> {
  // Unless something was pressed just now, a browser opens nothing and never says so.
  if (navigator.userActivation?.isActive === false) return []
  const input = Object.assign(document.createElement('input'), { type: 'file', hidden: true, ...kind })
  // Outside the page nothing holds the field, and it may be collected as garbage while the user chooses.
  document.body.append(input)
  await new Promise(closed => {
    input.onchange = closed
    input.oncancel = closed
    input.click()
  })
  input.remove()
  return [...(input.files ?? [])]
}

export const fileNameOf: typeof phone.fileNameOf = uri =>
  uri.startsWith('blob:') ? decodeURIComponent(uri.split('#')[1] ?? '') : uri.replace(/[?#].*/, '')

// These addresses die with the page that made them, and a letter kept from before still holds them.
export const fileExists: typeof phone.fileExists = async uri =>
  !uri.startsWith('blob:') ||
  fetch(uri).then(
    () => true,
    () => false,
  )

export const fileSize: typeof phone.fileSize = uri =>
  fetch(uri).then(
    async answer => (await answer.blob()).size,
    () => null,
  )

export const readFileRange: typeof phone.readFileRange = async (uri, offset, length) => {
  const file = await (await fetch(uri)).blob()
  return new Uint8Array(await file.slice(offset, offset + length).arrayBuffer())
}

export const uploadFile: typeof phone.uploadFile = async (uri, url, headers) => {
  const file = await (await fetch(uri)).blob()
  const answer = await fetch(url, { method: 'POST', headers, body: file })
  return { status: answer.status, body: await answer.text() }
}

export const cacheFile: typeof phone.cacheFile = async (name, bytes) => addressOf(new Blob([bytes]), name)

export const inBase64 = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    // The type before it may hold commas of its own.
    reader.onload = () => resolve(String(reader.result).split(',').at(-1) ?? '')
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })

export const fileInBase64: typeof phone.fileInBase64 = async uri => inBase64(await (await fetch(uri)).blob())
