import { keysOf, recordOf } from './keys';

/** Texts as they are sent: without the blanks that a phone's keyboard puts behind a word. */
export const trimmed = <Name extends string>(texts: Record<Name, string>) =>
  recordOf(keysOf(texts), name => texts[name].trim());
