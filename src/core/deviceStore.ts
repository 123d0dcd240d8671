import * as keyValue from '@/platform/keyValue';

/** What the phone remembers between starts. It never fails: what can't be read counts as missing. */
export const store = {
  async get(key: string): Promise<string | null> {
    try {
      return await keyValue.get(key);
    } catch {
      return null;
    }
  },
  /** For the few values that decide how the first screen is drawn. */
  getNow(key: string): string | null {
    try {
      return keyValue.getNow(key);
    } catch {
      return null;
    }
  },
  async set(key: string, value: string): Promise<void> {
    await keyValue.set(key, value).catch(() => {});
  },
  async del(key: string): Promise<void> {
    await keyValue.remove(key).catch(() => {});
  },
};
