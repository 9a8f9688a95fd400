export { PersonPage } from '@/components/people/page/PersonPage'
export { SelfPage } from '@/components/self/SelfPage'
export { ProfilePage } from './ProfilePage'
