import { getLocales } from 'expo-localization';

/** The device's preferred language, such as "de-DE"; empty when it can't be read. */
export function deviceLocale(): string {
  try {
    return getLocales()[0]?.languageTag ?? '';
  } catch {
    return '';
  }
}
