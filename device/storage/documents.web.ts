/*
 * Keeps each document as an entry of localStorage under its name.
 */
import type * as phone from './documents'

export const documents: typeof phone.documents = {
  read: name => localStorage.getItem(name),
  write: (name, text) => localStorage.setItem(name, text),
  remove: name => localStorage.removeItem(name),
}
