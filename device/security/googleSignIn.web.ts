import type * as phone from './googleSignIn'

const CLOSED_CHECK_MS = 500

export const googleSignInAvailable: typeof phone.googleSignInAvailable = true

// In a browser the practice page always stands in for Google. It answers the window that opened it.
const signInAsync = (practicePage: string) =>
  new Promise<string | null>(resolve => {
    const page = window.open(
      `${practicePage}?redirect_uri=${encodeURIComponent(location.origin)}`,
      '',
      'popup,width=480,height=640',
    )
    const end = (token: string | null) => {
      clearInterval(closedCheck)
      window.removeEventListener('message', receive)
      resolve(token)
    }
    const receive = ({ source, data }: MessageEvent) => {
      if (source === page) end(data.id_token)
    }
    const closedCheck = setInterval(() => {
      if (!page || page.closed) end(null)
    }, CLOSED_CHECK_MS)
    window.addEventListener('message', receive)
  })

export const useGoogleSignIn: typeof phone.useGoogleSignIn = practicePage => ({
  ready: true,
  signInAsync: () => signInAsync(practicePage),
})
