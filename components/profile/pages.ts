// The profile, the page of each person and those of one's own selves share most of their pieces, so a browser loads them
// together; a phone has them at once.
export { PersonPage } from '@/components/people/page/PersonPage'
export { SelfPage } from '@/components/selfPersona/SelfPage'
export { ProfilePage } from './ProfilePage'
