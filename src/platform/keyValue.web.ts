export const getNow = (key: string) => localStorage.getItem(key);
export const get = async (key: string) => localStorage.getItem(key);
export const set = async (key: string, value: string) => localStorage.setItem(key, value);
export const remove = async (key: string) => localStorage.removeItem(key);
