/** A phone has no page that a stray key could close or reload. */
export const holdPage = (_isHeld: () => boolean) => {};
