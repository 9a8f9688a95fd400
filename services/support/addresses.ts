/*
 * Settles where users reach support or download the app; an empty environment variable falls back
 * like a missing one.
 */
import { API_BASE_URL } from '@/services/baseUrl'

const KAKAO_CHANNEL_URL = process.env.EXPO_PUBLIC_KAKAO_CHANNEL_URL || `${API_BASE_URL}/channel`

export const KAKAO_CHANNEL_CHAT_URL = `${KAKAO_CHANNEL_URL}/chat`
export const SUPPORT_EMAIL = process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'help@example.com'
export const APP_DOWNLOAD_URL = `${API_BASE_URL}/download/`
