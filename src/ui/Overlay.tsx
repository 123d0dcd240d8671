import type { ReactNode } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { NO_RING } from './theme';

type Props = { color: string; onClose: () => void; children: ReactNode };

/**
 * A layer over the whole window, its content in the middle. A tap beside the content closes it, as do the back key
 * and Escape. Draw it only while it is open: in a browser the layer drawn last lies on top.
 */
export const Overlay = ({ color, onClose, children }: Props) => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="fade" onRequestClose={onClose}>
    <View style={[styles.layer, { backgroundColor: color }]}>
      <Pressable aria-label={t('Kapat')} onPress={onClose} style={[StyleSheet.absoluteFill, NO_RING]} />
      {children}
    </View>
  </Modal>
);

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
