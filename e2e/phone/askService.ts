import type { AxiosPromise, AxiosStatic, InternalAxiosRequestConfig } from 'axios'
import type { TestService } from '@/server/testing'
import { API_BASE_URL } from '@/services/baseUrl'

const axiosForNode: AxiosStatic = require('axios/dist/node/axios.cjs')

/** Makes a request of the app to the service of the test. */
export const askService = ({ address }: TestService, config: InternalAxiosRequestConfig): AxiosPromise =>
  axiosForNode.getAdapter('http')({
    ...config,
    url: config.url?.replace(API_BASE_URL, ''),
    baseURL: `${address}/api`,
    proxy: false,
    timeout: 0,
    // Node tells of it by timers, which stand still in a test.
    onDownloadProgress: undefined,
  })
