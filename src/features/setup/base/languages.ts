/** Of what a project's client gets to read. */
export const PAPER_LANGUAGES = [
  ['de', 'Deutsch'],
  ['tr', 'Türkçe'],
  ['en', 'English'],
] as const;
