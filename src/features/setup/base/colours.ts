/** Of work steps; part types take the first seven. */
export const SCOPE_COLORS = [
  '#2F6FD1',
  '#C2611F',
  '#2E8B6E',
  '#6E4BC4',
  '#B98310',
  '#178A9A',
  '#5E6B7A',
  '#D98B1F',
  '#7C3AED',
  '#15803D',
];
