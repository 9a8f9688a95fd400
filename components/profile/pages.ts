export { PersonPage } from '@/components/people/page/PersonPage'
export { SelfPage } from '@/components/selfPersona/SelfPage'
export { ProfilePage } from './ProfilePage'
