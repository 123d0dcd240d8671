import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { shownAt } from '@/platform/files';
import { C } from '@/ui/theme';
import { Viewer } from '@/ui/Viewer';
import { closeScreen } from './closeScreen';

/** A picture file that the app has saved, full screen. */
export default function PictureView() {
  const { uri } = useLocalSearchParams<{ uri?: string }>();
  const [shown, setShown] = useState('');

  useEffect(() => {
    // An address that can't be read goes to the viewer, which says so.
    if (uri) shownAt(uri).then(setShown, () => setShown(uri));
  }, [uri]);

  return (
    <View style={{ flex: 1, backgroundColor: C.grd }}>
      <Viewer uri={shown} onClose={closeScreen} />
    </View>
  );
}
