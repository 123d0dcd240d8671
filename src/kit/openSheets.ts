/** How many bottom sheets are shown now, and when one was last hidden (milliseconds). */
export const openSheets = { open: 0, closedAt: 0 };
