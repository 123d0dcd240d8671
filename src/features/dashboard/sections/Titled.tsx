import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** A chart under its title. */
export const Titled = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.chart}>
    <TrText style={WT.h3}>{title}</TrText>
    {children}
  </View>
);

/** For the panel that several of them stand in. */
export const CHARTS = { gap: 16 };

const styles = StyleSheet.create({ chart: { gap: 8 } });
