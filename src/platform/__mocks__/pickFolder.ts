import type { Folder } from '../pickFolder';

/** What happens when the user is to choose a folder in tests: the files saved there, null for none chosen, or a failure. */
export const chosen = { folder: [] as { name: string; type: string; base64: string }[] | Error | null };

export async function pickFolder(): Promise<Folder | null> {
  const { folder } = chosen;
  if (folder instanceof Error) throw folder;
  return folder && { save: async (name, type, base64) => void folder.push({ name, type, base64 }) };
}
