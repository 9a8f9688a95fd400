export { redirectSystemPath } from '../services/incomingLinks'
