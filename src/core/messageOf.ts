/** What to tell the user about anything that was thrown. */
export const messageOf = (error: unknown): string => String((error as Error | null)?.message || (error ?? ''));
