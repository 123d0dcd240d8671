/** The device's store in tests. A test may read and fill it. */
export const values = new Map<string, string>();

export const getNow = (key: string) => values.get(key) ?? null;
export const get = async (key: string) => getNow(key);
export const set = async (key: string, value: string) => void values.set(key, value);
export const remove = async (key: string) => void values.delete(key);
