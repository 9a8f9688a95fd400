import axios from 'axios'
import { API_BASE_URL } from './baseUrl'
import { withinTime } from './timeLimit'

const SILENCE_MS = 10_000

/**
 * What a link leads to: a letter under `l`, what somebody has left behind under `lg`. Not through the app's client: the
 * link is all that is needed, and who reads it is not told.
 */
export async function linkData<Data>(kind: 'l' | 'lg', token: string, headers = {}) {
  const { data } = await axios.get<Data>(`${API_BASE_URL}/${kind}/${encodeURIComponent(token)}/data`, {
    headers,
    timeout: SILENCE_MS,
    adapter: config => withinTime(config, axios.getAdapter(axios.defaults.adapter)),
    responseType: 'json',
    transitional: { silentJSONParsing: false },
  })
  return data
}
