/*
 * Opens the terms or privacy page, whose name doubles as its path.
 */
import { openPage } from '@/device/sharing/browser'
import { API_BASE_URL } from '@/services/baseUrl'

export const openLegal = (page: 'terms' | 'privacy') => openPage(`${API_BASE_URL}/${page}`)
