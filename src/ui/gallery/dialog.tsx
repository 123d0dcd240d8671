import { useEffect } from 'react';
import { View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { DialogHost } from '../DialogHost';

export default function Dialog() {
  useEffect(() => {
    confirm(
      'Prüfprotokoll löschen?',
      'Das Protokoll der Schweißnahtprüfung B-204 und seine 6 Fotos werden gelöscht. Das lässt sich nicht rückgängig machen.',
      'Löschen',
      true,
    );
  }, []);
  return (
    <View style={{ height: 800 }}>
      <DialogHost />
    </View>
  );
}
