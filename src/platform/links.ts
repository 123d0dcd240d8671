import { Linking } from 'react-native';

/** Opens an address in the phone's browser, mail or telephone app; fails when there is none for it. */
export async function openAddress(url: string) {
  await Linking.openURL(url);
}
