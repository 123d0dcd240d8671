/** How many bottom sheets are shown now, and when one was last hidden (milliseconds). */
export const SH = { open: 0, closedAt: 0 };
