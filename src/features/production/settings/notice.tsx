import { StyleSheet } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** How the last action went. */
export type Notice = { text: string; isError?: boolean };

export type Tell = (text: string, isError?: boolean) => void;

/** For the foot of the page, where it is in view whichever of the panels the action stands in. */
export const NoticeLine = ({ text, isError }: Notice) => (
  <TrText role="alert" style={[WT.bodyB, styles.line, { color: isError ? W.red : W.ok }]}>
    {text}
  </TrText>
);

const styles = StyleSheet.create({ line: { flex: 1 } });
