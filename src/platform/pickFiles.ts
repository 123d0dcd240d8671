import { getDocumentAsync } from 'expo-document-picker';

/** A file that the user has chosen, as a copy of our own. The phone doesn't know every size and type. */
export type ChosenFile = { uri: string; name: string; size?: number; mimeType?: string; lastModified?: number };

/** Opens the phone's file picker for files of these types; none when the user thinks better of it. */
export async function pickFiles(types: string[] = ['*/*'], multiple = false): Promise<ChosenFile[]> {
  return (await getDocumentAsync({ type: types, multiple, base64: false })).assets ?? [];
}
