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
    // The page answers and closes in one go, and may count as closed before its answer is here: look twice.
    let wasClosed = false
    const closedCheck = setInterval(() => {
      if (wasClosed) end(null)
      wasClosed = !page || page.closed
    }, CLOSED_CHECK_MS)
    window.addEventListener('message', receive)
  })

export const useGoogleSignIn: typeof phone.useGoogleSignIn = practicePage => ({
  ready: true,
  signInAsync: () => signInAsync(practicePage),
})
