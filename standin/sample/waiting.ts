/** What waits for everybody who works on a project. */
export const WAITING = {
  chat: 4,
  tasks: { open: 6, late: 2 },
  reminders: 1,
  news: 1,
  notifications: [901, 902, 903],
};

/** A new account, or one without projects. */
export const NOTHING: typeof WAITING = {
  chat: 0,
  tasks: { open: 0, late: 0 },
  reminders: 0,
  news: 0,
  notifications: [],
};
