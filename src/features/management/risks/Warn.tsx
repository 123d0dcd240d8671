import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ManagementHost } from '../host';
import { tagTone } from '../levels';
import type { Warning } from '../records';

const SHEETS: Record<string, { sheet: 'onlem' | 'gecti'; kind?: 'ghost' }> = {
  onlem: { sheet: 'onlem' },
  gecti: { sheet: 'gecti', kind: 'ghost' },
};

/** A risk of a project: what the user thinks of it, and what can be done. */
export function Warn({ host, block }: { host: ManagementHost; block: Warning }) {
  const { lv, lvt, title, data, measure, note, fb, acts } = block;
  const [answer, setAnswer] = useState(fb?.v);

  async function judge(value: string) {
    await host.send('geri', { pid: host.state.risk?.pid, k: fb?.key, v: value });
    setAnswer(value);
    host.tell(wt('yn.fb.saved'));
  }

  return (
    <View style={[styles.card, lv === 'y' && styles.bad]}>
      <Row>
        <Tag text={lvt} tone={tagTone(lv)} />
        <TrText style={[WT.bodyB, styles.title]}>{title}</TrText>
      </Row>
      {!!data && <TrText style={WT.text}>{data}</TrText>}
      {!!measure && <TrText style={WT.text}>{measure}</TrText>}
      {!!note && <TrText style={WT.note}>{note}</TrText>}
      {fb && (
        <Row>
          <TrText style={WT.note}>{fb.q}</TrText>
          <Row>
            {fb.opts.map(([value, label]) => (
              <Button
                key={value}
                sm
                kind={value === answer ? 'chosen' : 'ghost'}
                title={label}
                onPress={() => judge(value)}
              />
            ))}
          </Row>
        </Row>
      )}
      {!!acts?.length && (
        <Row style={styles.deeds}>
          {acts.map((act, i) => {
            const { sheet, kind } = SHEETS[act.k] ?? {};
            const open = () => (sheet ? host.openSheet({ k: sheet, key: act.key ?? '' }) : host.open(act));
            return <Button key={i} kind={kind} title={act.text ?? ''} onPress={open} />;
          })}
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, padding: 12, borderWidth: 1, borderColor: W.soonLn, borderRadius: W.r.ctl, backgroundColor: W.pan },
  bad: { borderColor: W.red },
  title: { flexShrink: 1 },
  // A thumb in a glove must not answer instead.
  deeds: { marginTop: 8 },
});
