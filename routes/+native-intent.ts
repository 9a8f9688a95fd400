export { redirectSystemPath } from '@/services/app/incomingLinks'
