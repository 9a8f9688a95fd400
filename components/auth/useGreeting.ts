import { useEffect, useState } from 'react'
import { oneOf } from '@/domain/math/draw'
import { nim } from '@/domain/people/names'
import { loadLastUserName } from '@/stores/account/lastUser'

const FACES = ['😀', '😃', '😄', '😁', '☺️', '😊', '😉', '🙂', '🥰', '🤗', '🤭']

/** A welcome for someone who comes back, by the name that this phone remembers. */
export function useGreeting(): string {
  const [face] = useState(() => oneOf(FACES))
  const [name, setName] = useState<string | null>(null)
  useEffect(() => {
    loadLastUserName().then(setName)
  }, [])
  return `${face}\n${name ? `${nim(name)},\n` : ''}다시 만나서\n반가워요`
}
