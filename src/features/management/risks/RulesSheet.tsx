import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { AlertBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import type { ManagementHost } from '../host';
import type { Threshold } from '../records';
import { bodyOf, formOf, isRising, LIMITS, labelsOf, tonnagesIn } from './rules';

/** When a project is at risk. Who may not change that can read it. */
export function RulesSheet({ host, onClose }: { host: ManagementHost; onClose: () => void }) {
  const { state } = host;
  const { th = [], gen = {}, w: mayChange } = state;
  const draft = useDraft('risk rules', formOf(state));
  const { values, newer, isDirty, leave, saveOver } = draft;
  const labels = labelsOf(state);

  async function store() {
    if (!isDirty) return onClose();
    const wrong = Object.keys(values).find(name => Number.isNaN(amountParse(values[name])));
    if (wrong) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: labels[wrong] }));
    if (!isRising(tonnagesIn(values))) throw new Error(wt('yn.e.ton'));
    const reply = await saveOver({
      look: host.look,
      read: ({ js }) => formOf(js),
      merge: Object.fromEntries(Object.keys(values).map(name => [name, mergeAs(amountParse)])),
      async send(rules, _, { js }) {
        // A colleague's limit may lie between.
        if (!isRising(tonnagesIn(rules))) throw new Error(wt('yn.e.ton'));
        return host.send('esik', bodyOf(rules, js));
      },
    });
    if (!reply) return;
    host.tell(wt('yn.rules.saved'));
    onClose();
    await host.reload();
  }

  const field = (name: string, label = labels[name]) => (
    <View key={name} style={[styles.field, half]}>
      <DraftText
        draft={draft}
        name={name}
        label={label}
        accessibilityLabel={labels[name]}
        keyboardType="decimal-pad"
        editable={!!mayChange}
      />
    </View>
  );

  return (
    <Sheet
      visible
      title={wt('yn.rules.title')}
      onClose={() => leave(onClose)}
      actions={mayChange ? [{ label: wt('yn.rules.save'), primary: true, onPress: store }] : []}
    >
      <TrText style={WT.note}>{wt('yn.rules.lead')}</TrText>
      {th?.map(rule => (
        <View key={rule.k} style={styles.card}>
          <TrText style={WT.bodyB}>{dotted(wt(`yn.a.${rule.a}`), wt(`yn.r.${rule.k}`))}</TrText>
          <TrText style={WT.note}>{wt(`yn.rules.src_${rule.k}`)}</TrText>
          <Row>{[0, 1].map(i => field(`${rule.k} ${i}`, limitLabel(rule, i)))}</Row>
          <TrText style={[WT.note, toNumber(rule.fb.y) > toNumber(rule.fb.d) && { color: W.red }]}>
            {wt('yn.rules.fb_v', rule.fb)}
          </TrText>
        </View>
      ))}
      <TrText role="heading" style={WT.h3}>
        {wt('yn.rules.gen')}
      </TrText>
      {Object.keys(gen ?? {}).map(key => (
        <Row key={key}>{field(`gen ${key}`)}</Row>
      ))}
      <TrText style={WT.note}>{wt('yn.rules.foot')}</TrText>
      <TrText role="heading" style={WT.h3}>
        {wt('yn.ton.set')}
      </TrText>
      <Row>{LIMITS.map(n => field(`ton ${n}`))}</Row>
      <TrText style={WT.note}>{wt('yn.ton.set_hint')}</TrText>
      {!mayChange && <TrText style={WT.note}>{wt('yn.rules.only_mgr')}</TrText>}
      {/* The field itself may be far above the message that follows. */}
      {Object.entries(newer).map(([name, text]) => (
        // A rule that has gone since no longer has a field.
        <AlertBox key={name}>{`${labels[name] ?? wt(`yn.r.${name.replace(/ .*/, '')}`)}: ${text || '—'}`}</AlertBox>
      ))}
    </Sheet>
  );
}

/** "Critical ≥ days" */
function limitLabel({ up, u }: Threshold, i: number) {
  const sign = up ? '≥' : i ? '≤' : '<';
  return `${wt(i ? 'yn.lv.y' : 'yn.lv.o')} ${sign} ${wt(`yn.j.u_${u}`)}`;
}

const styles = StyleSheet.create({
  card: { gap: 6, padding: 12, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  field: { gap: 8 },
});
