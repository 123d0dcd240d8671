/** The next morning, for a test with `openApp`: the date is another one, and no time has passed for what waits. */
export function nextMorning() {
  const morning = new Date();
  morning.setDate(morning.getDate() + 1);
  jest.setSystemTime(morning.setHours(7, 0, 0, 0));
}

afterEach(() => jest.useRealTimers());
