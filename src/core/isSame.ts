/** Whether two values read the same, also when lists and records were made anew. */
export const isSame = (a: unknown, b: unknown) => a === b || JSON.stringify(a) === JSON.stringify(b);
