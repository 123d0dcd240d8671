import { Slot, useGlobalSearchParams } from 'expo-router';
import { setLang } from '@/core/texts';
import { useFonts } from '@/platform/fonts';
import { FONTS } from './fonts';
import { Screen } from './Screen';

/** Frame of the galleries, in the language of the address (`?lang=de`). No part of the app. */
export default function GalleryFrame() {
  const { lang } = useGlobalSearchParams<{ lang?: string }>();
  const [isLoaded] = useFonts(FONTS);
  if (lang) setLang(lang);
  return <Screen>{isLoaded && <Slot />}</Screen>;
}
