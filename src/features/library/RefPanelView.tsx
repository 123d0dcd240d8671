import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import type { RefPanel } from './panels';
import { RefTableView, runs } from './RefTableView';

type Props = {
  panel: RefPanel;
  /** A link has led to it: it comes into sight. */
  isSought: boolean;
  /** Between the text and the notes. */
  children?: ReactNode;
};

export function RefPanelView({ panel, isSought, children }: Props) {
  const { title, lead, text, tables = [], notes = [] } = panel;
  return (
    <View ref={useRevealed(isSought)}>
      <Panel title={title} lead={lead} flush bodyStyle={styles.body}>
        {text && <TrText style={[WT.text, styles.text]}>{runs(text)}</TrText>}
        {tables.map((table, i) => (
          <RefTableView key={i} table={table} />
        ))}
        {children && <View style={styles.note}>{children}</View>}
        {notes.map((note, i) => (
          <TrText key={i} style={[WT.note, styles.note]}>
            {runs(note)}
          </TrText>
        ))}
      </Panel>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10, paddingBottom: 14 },
  text: { marginTop: 14, marginHorizontal: 16 },
  note: { marginHorizontal: 16 },
});
