import type { ChosenFile } from '../pickFiles';

/** The phone's file picker in tests: the files that the user chooses next, and what the app asked for. */
export const picker = { files: [] as ChosenFile[], types: [] as string[] };

export async function pickFiles(types: string[] = ['*/*'], multiple = false): Promise<ChosenFile[]> {
  picker.types = types;
  return multiple ? picker.files : picker.files.slice(0, 1);
}
