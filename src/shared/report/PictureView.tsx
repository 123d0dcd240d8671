import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { FETCHED } from '@/core/server/download';
import { fileIn, shownAt } from '@/platform/files';
import { C } from '@/ui/theme';
import { Viewer } from '@/ui/Viewer';
import { closeScreen } from './closeScreen';

/** Any web page may open this screen: only what the app itself has fetched is shown. */
const isOurs = (uri: string) => uri.startsWith(fileIn('cache', FETCHED, '')) && !/\/(\.|%2e)/i.test(uri);

/** A picture file that the app has saved, full screen. */
export default function PictureView() {
  const { uri } = useLocalSearchParams<{ uri?: string }>();
  const [shown, setShown] = useState('');

  useEffect(() => {
    if (!uri) return;
    // An address that can't be read goes to the viewer, which says so.
    if (isOurs(uri)) shownAt(uri).then(setShown, () => setShown(uri));
    else setShown('about:blank');
  }, [uri]);

  return (
    <View style={{ flex: 1, backgroundColor: C.grd }}>
      <Viewer uri={shown} onClose={closeScreen} />
    </View>
  );
}
