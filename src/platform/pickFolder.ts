import { Directory } from 'expo-file-system';

/** A folder of the phone outside the app. */
export type Folder = {
  /** Writes a new file; the phone numbers it when there is one of that name. */
  save(name: string, type: string, base64: string): Promise<void>;
};

/** Lets the user choose a folder; null when he thinks better of it. */
export async function pickFolder(): Promise<Folder | null> {
  try {
    const folder = await Directory.pickDirectoryAsync();
    return {
      async save(name, type, base64) {
        const file = folder.createFile(name, type);
        try {
          file.write(base64, { encoding: 'base64' });
        } catch (error) {
          // Half a file would look like a whole one.
          file.delete();
          throw error;
        }
      },
    };
  } catch (error) {
    if (/cancel/i.test(String(error))) return null;
    throw error;
  }
}
