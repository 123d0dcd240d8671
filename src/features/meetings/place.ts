/** What the page shows. */
export type Place = {
  view: 'aksiyonlar' | 'toplantilar' | 'sabit';
  /** The meeting whose minutes were opened last; 0 for none. */
  meeting: number;
  /** They are open, if it is still there. */
  hasMinutes: boolean;
  /** The list begins at that meeting: the user comes from its minutes, or has just made it. */
  isSought: boolean;
};

export const START: Place = { view: 'aksiyonlar', meeting: 0, hasMinutes: false, isSought: false };

function decoded(text = '') {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/**
 * What the hash of a link opens: "/aksiyonlar/<task>", "/toplantilar/<meeting>/<task>" or "m<meeting>", "sabit", and
 * "basliklar" for the topics.
 */
export function placeIn(hash: string): Partial<Place> & { task?: string; isTopics?: boolean } {
  const path = hash.replace(/^#?\/?/, '').replace(/^m(\d+)$/, 'toplantilar/$1');
  const [name, second, third] = path.split('/').map(decoded);
  if (name === 'basliklar') return { view: 'toplantilar', isTopics: true };
  if (name === 'sabit') return { view: 'sabit', task: '' };
  if (name !== 'toplantilar') return { view: 'aksiyonlar', task: second ?? '' };
  const meeting = Number(second) || 0;
  return { view: 'toplantilar', task: third ?? '', ...(meeting && { meeting, hasMinutes: true }) };
}
