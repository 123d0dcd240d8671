import { Slot, useGlobalSearchParams } from 'expo-router';
import { ScrollView } from 'react-native';
import { setLang } from '@/core/texts';
import { useFonts } from '@/platform/fonts';
import { FONTS } from './fonts';
import { C } from './theme';

/** Frame of the galleries, in the language of the address (`?lang=de`). No part of the app. */
export default function GalleryFrame() {
  const { lang } = useGlobalSearchParams<{ lang?: string }>();
  const [isLoaded] = useFonts(FONTS);
  if (lang) setLang(lang);
  return (
    <ScrollView style={{ backgroundColor: C.grd }} contentContainerStyle={{ padding: 16, gap: 12 }}>
      {isLoaded && <Slot />}
    </ScrollView>
  );
}
