import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { get } from 'node:http'
import { createInterface } from 'node:readline'
import { testService } from '@/server/testing'
import { letters, member } from '@/server/testMembers'
import { report } from './measure'
import { inNewFolder, saveMany } from './records'

const LETTERS = 1000
const LOAD_SECONDS = 4
const CONNECTIONS = 8

/** Fills a data folder, and gives the token of the user whose letters it holds. */
async function writerIn(folder: string): Promise<string> {
  const service = await testService({ folder, now: () => new Date() })
  const writer = await member(service, '01011112222', '김하늘')
  await saveMany(service, writer, LETTERS, [])
  const { length } = await letters(writer)
  await service.close()
  if (length !== LETTERS) throw new Error(`The list holds ${length} letters`)
  return writer.token
}

/** Takes an answer without decoding it, which would cost this process more than the answer costs the service. */
const drain = (url: string, token: string) =>
  new Promise((done, fail) => {
    get(url, { headers: { Authorization: `Bearer ${token}` } }, answer => {
      if (answer.statusCode !== 200) fail(new Error(`The list was answered with ${answer.statusCode}`))
      answer.on('end', done).on('error', fail).resume()
    }).on('error', fail)
  })

async function answersASecond(url: string, token: string) {
  let answers = 0
  const start = performance.now()
  const seconds = () => (performance.now() - start) / 1000
  const ask = async () => {
    for (; seconds() < LOAD_SECONDS; answers++) await drain(url, token)
  }
  await Promise.all(Array.from({ length: CONNECTIONS }, ask))
  return answers / seconds()
}

/** Answers a second for a long list of letters, by a service in a process of its own. */
export const letterList = () =>
  inNewFolder(async folder => {
    const token = await writerIn(folder)
    const service = spawn(process.execPath, ['--require', 'tsx/cjs', 'scripts/devService.ts'], {
      env: { ...process.env, DATA_FOLDER: folder, PORT: '0' },
      stdio: ['ignore', 'pipe', 'inherit'],
    })
    const ended = once(service, 'exit')
    try {
      const [firstLine] = await Promise.race([once(createInterface(service.stdout), 'line'), ended])
      const address = /http\S+/.exec(firstLine)?.[0]
      if (!address) throw new Error('The service did not start')
      const answers = await answersASecond(`${address}/api/messages`, token)
      report(`list of ${LETTERS} letters`, `${answers.toFixed(0)} answers a second`)
    } finally {
      service.kill()
      await ended
    }
  })
