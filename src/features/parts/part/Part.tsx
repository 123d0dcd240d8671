import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { onSent } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { serverText, useWebDict } from '@/core/server/webDict';
import { useFlash } from '@/kit/useFlash';
import { Crumbs } from '@/shell/frame/Crumbs';
import { DataPage } from '@/shell/frame/DataPage';
import { useHere } from '@/shell/nav/route';
import { OpenPart } from './OpenPart';
import { readPart } from './records';

/** A position or an assembly with everything about it. */
export default function Part() {
  const { pid, params } = useHere();
  const { kind = '', id = '', tab } = params;
  useWebDict('part.');
  const base = `/api/part.php?pid=${pid}&kind=${encodeURIComponent(kind)}&id=${encodeURIComponent(id)}`;
  const query = useData(() => api(`${base}&a=get`).then(readPart), [base], { focus: true, offline: base });
  const [toast, say] = useFlash();

  // What was written without a connection belongs on the page as soon as it has arrived.
  useEffect(() => onSent(({ pid: written }) => void (written === pid && query.reload())), [base]);

  return (
    <>
      <DataPage q={query} head={<Crumbs title={serverText('part.title', 'Parça')} pid={pid} />}>
        {detail => (
          <OpenPart pid={pid} kind={kind} id={id} base={base} data={detail} query={query} tell={say} firstTab={tab} />
        )}
      </DataPage>
      {/* In view wherever on the page something was saved. */}
      <View style={styles.toast}>{toast}</View>
    </>
  );
}

const styles = StyleSheet.create({
  toast: { position: 'absolute', top: 8, left: 12, right: 12, pointerEvents: 'none' },
});
