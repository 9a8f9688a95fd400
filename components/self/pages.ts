export { PersonPage } from '@/components/people/page/PersonPage'
export { SelfPage } from './SelfPage'
