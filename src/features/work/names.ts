const MOST = 20;

/** For a message: the first of them. */
export const firstNames = (names: readonly string[]) =>
  names.slice(0, MOST).join(', ') + (names.length > MOST ? ' …' : '');
