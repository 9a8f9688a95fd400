const LOCAL_SERVICE_URL = 'http://localhost:4100/api'

const builtIn = process.env.EXPO_PUBLIC_API_URL
// A browser got the app from the service itself, so it calls the same address. A phone needs it built in.
const pageOrigin = typeof document === 'undefined' ? null : document.location.origin

/** The server's address without a trailing slash. Media paths and the legal pages are formed on it too. */
export const API_BASE_URL = builtIn || (pageOrigin ? `${pageOrigin}/api` : LOCAL_SERVICE_URL)

if (!pageOrigin && /localhost|127\.0\.0\.1/.test(API_BASE_URL)) {
  console.error(
    `[api] ⚠️ 운영 빌드인데 API_BASE_URL이 localhost다: ${API_BASE_URL} — 이 빌드/OTA는 모든 API 요청이 실패한다.`,
  )
}
