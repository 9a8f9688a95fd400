import { Children, createContext, Fragment, isValidElement, type ReactNode } from 'react'

/** Yes beneath a letter that is a postcard: its texts then speak of a postcard. Users' own words are kept out of it. */
export const PostcardWordContext = createContext(false)

// 편지지 is stationery; 음악 편지 and 마지막 편지 are names of their own.
const LETTER = /(?<!음악 |마지막 )편지(?!지)/g

/** Replaces the word for letter by the one for postcard, in texts, lists and fragments. */
export function postcardWords(children: ReactNode): ReactNode {
  if (typeof children === 'string') return children.replace(LETTER, '엽서')
  if (Array.isArray(children)) return Children.toArray(children).map(postcardWords)
  if (isValidElement<{ children?: ReactNode }>(children) && children.type === Fragment) {
    return <Fragment key={children.key}>{postcardWords(children.props.children)}</Fragment>
  }
  return children
}
