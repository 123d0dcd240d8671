import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { listRow } from '@/kit/lists';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { TrText } from '@/ui/TrText';
import type { CloseCheck } from './records';

type Props = {
  title: string;
  lead: string;
  checks: CloseCheck[];
  /** The colour of what isn't met. */
  color: string;
};

export function CheckPanel({ title, lead, checks, color }: Props) {
  const mayOpen = useMayOpen();
  return (
    <Panel title={title} lead={lead} bodyStyle={styles.body}>
      {checks.map(({ label, detail, ok, url }, i) => (
        <View key={i} style={[listRow, i === checks.length - 1 && styles.last]}>
          <View style={[styles.dot, { backgroundColor: ok ? W.ok : color }]} />
          <View style={styles.texts}>
            <TrText style={WT.bodyB}>{label}</TrText>
            {!!detail && <TrText style={WT.note}>{detail}</TrText>}
          </View>
          {!!url && mayOpen(url) && <Button sm kind="ghost" title={wt('kp.open')} onPress={() => openHref(url)} />}
        </View>
      ))}
    </Panel>
  );
}

const styles = StyleSheet.create({
  body: { paddingVertical: 4 },
  last: { borderBottomWidth: 0 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  texts: { flex: 1 },
});
