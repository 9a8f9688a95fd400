/*
 * Opens the terms or the privacy page under API_BASE_URL.
 */
import { openPage } from '../device/browser'
import { API_BASE_URL } from './baseUrl'

export const openLegal = (page: 'terms' | 'privacy') => openPage(`${API_BASE_URL}/${page}`)
