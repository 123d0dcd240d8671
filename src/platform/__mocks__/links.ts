/** The addresses that were handed to the phone in tests. */
export const opened: string[] = [];

export const openAddress = async (url: string) => void opened.push(url);
