import * as Updates from 'expo-updates';
import { DevSettings } from 'react-native';

/** Whether this build takes new versions over the air. */
export const isEnabled = Updates.isEnabled;

/** Downloads a newer version when there is one; true when it is ready for the next start. */
export async function download(): Promise<boolean> {
  if (!(await Updates.checkForUpdateAsync()).isAvailable) return false;
  return (await Updates.fetchUpdateAsync()).isNew;
}

/** Starts the app's scripts anew, on the downloaded version when there is one. */
export async function reload() {
  try {
    await Updates.reloadAsync();
  } catch {
    DevSettings.reload();
  }
}
