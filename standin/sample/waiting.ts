/** What waits for everybody who works on a project. */
export const WAITING = {
  chat: 4,
  reminders: 1,
};

/** A new account, or one without projects. */
export const NOTHING: typeof WAITING = {
  chat: 0,
  reminders: 0,
};
