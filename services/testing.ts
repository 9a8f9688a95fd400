import { notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react-native'
import { AxiosError } from 'axios'
import { createElement, type PropsWithChildren } from 'react'
import { api } from './api'

class Refusal {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {}
}

/** An answer by which the server refuses a request. */
export const refusal = (status: number, error: string, details: object = {}) =>
  new Refusal(status, { error, ...details })

/** In place of an answer that gets lost on its way. */
export const noAnswer = () => Promise.reject(new AxiosError('Network Error', AxiosError.ERR_NETWORK))

type SentRequest = { call: string; body?: unknown; timeout?: number }

/**
 * Stands in for the server: `answers` holds the answer to each call, such as "GET /messages", or a function that gives it.
 * Other calls are refused. Gives the list of requests, which grows as they are sent.
 */
export function answerRequests(answers: Record<string, unknown>): SentRequest[] {
  const requests: SentRequest[] = []
  api.defaults.adapter = async config => {
    const call = `${config.method?.toUpperCase()} ${config.url}`
    requests.push({ call, body: config.data && JSON.parse(config.data), timeout: config.timeout })
    const given = call in answers ? answers[call] : refusal(404, 'not_found')
    const answer = typeof given === 'function' ? await given() : given
    const isRefused = answer instanceof Refusal
    const response = {
      status: isRefused ? answer.status : 200,
      data: isRefused ? answer.body : answer,
      statusText: '',
      headers: {},
      config,
    }
    if (!config.validateStatus?.(response.status))
      throw new AxiosError(call, AxiosError.ERR_BAD_REQUEST, config, null, response)
    return response
  }
  return requests
}

// React must hear of changes while a test's act() still waits for them.
notifyManager.setScheduler(queueMicrotask)

let caches: QueryClient[] = []
// What a query keeps for a while after its last reader would keep the test run waiting.
afterEach(() => {
  for (const cache of caches) cache.clear()
  caches = []
})

/** Runs a hook that reads or writes cached queries; gives the cache with it. */
export function renderQueryHook<Result, Props>(useResult: (props: Props) => Result, initialProps?: Props) {
  const cache = new QueryClient({
    defaultOptions: {
      queries: { retry: false, staleTime: 300_000, gcTime: Infinity },
      mutations: { gcTime: Infinity },
    },
  })
  caches.push(cache)
  const wrapper = ({ children }: PropsWithChildren) => createElement(QueryClientProvider, { client: cache }, children)
  return { cache, ...renderHook(useResult, { wrapper, initialProps }) }
}
