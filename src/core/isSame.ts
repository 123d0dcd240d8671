/** Whether two values read the same, also when lists and records were made anew. */
export const isSame = (a: unknown, b: unknown) => a === b || JSON.stringify(a) === JSON.stringify(b);

/** The same for what was typed and what is stored: a keyboard puts a blank behind a word, which the server doesn't keep. */
export const readsAs = (a: unknown, b: unknown) => a === b || written(a) === written(b);

const written = (value: unknown) =>
  JSON.stringify(value ?? null, (_, each) => (typeof each === 'string' ? each.trim() : each));
