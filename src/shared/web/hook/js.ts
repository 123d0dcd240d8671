/** Marks a text as script for the pages: editors colour it, and its backslashes stay. */
export const js = String.raw;
