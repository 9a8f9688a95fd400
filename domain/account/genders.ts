/**
 * Pairs each gender value with its Korean label, as literal types.
 */
export const GENDERS = [
  { value: 'male', label: '남자' },
  { value: 'female', label: '여자' },
] as const
