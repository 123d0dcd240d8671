let last = 0;

/** An id that nobody else makes. Of thousands made at once, each has a moment of its own. */
export function newId(prefix = '') {
  last = Math.max(Date.now(), last + 1);
  return `${prefix}${last.toString(36)}${Math.random().toString(36).slice(2, 8)}`;
}
