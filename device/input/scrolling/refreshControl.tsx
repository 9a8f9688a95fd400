/** What a scroll view shows and does when its content is pulled down. */
export { RefreshControl } from 'react-native'
