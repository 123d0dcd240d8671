import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { dossierTree } from '../model/tree';
import type { DossierDoc } from '../records';
import { Entry, entries } from './Entry';
import { Nodes } from './Nodes';

/** The dossier as the server has written it, to read on the phone. Thousands of texts: drawn once for each document. */
export const DossierDocument = memo(({ pid, doc }: { pid: number; doc: DossierDoc }) => {
  const { sub, meta, html } = doc;
  const { children } = useMemo(() => dossierTree(html), [html]);
  return (
    <View style={styles.document}>
      {!!sub && <TrText style={WT.text}>{sub}</TrText>}
      <View style={styles.meta}>
        {meta?.map(([label, value], i) => (
          <Entry key={i} label={label} text={String(value || '—')}>
            <TrText style={WT.body}>{String(value || '—')}</TrText>
          </Entry>
        ))}
      </View>
      <Nodes pid={pid} nodes={children} />
    </View>
  );
});

const styles = StyleSheet.create({
  document: { gap: 12 },
  meta: { ...entries, paddingBottom: 12, borderBottomWidth: 1, borderBottomColor: W.ln },
});
