import { StyleSheet, View } from 'react-native';
import { dt } from '@/core/dates';
import { f0, f1, n0 } from '@/core/figures';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import { TrText } from '@/ui/TrText';
import { usePart } from '../view';

/** What the parts list says of it. */
export function FactsPanel() {
  const { pid, D, X } = usePart();
  const { unit } = D;
  const { group, plan_start, plan_end } = unit;
  const facts: [label: string, value: unknown][] = [
    [t('Tür'), unit.type_name],
    [t('Profil / tanım'), unit.descr],
    [t('Ağırlık'), n0(unit.kg) > 0 && `${f1(unit.kg)} kg`],
    [t('Adet'), unit.kind === 'pos' && n0(unit.qty) > 0 && f0(unit.qty)],
    [t('Malzeme'), unit.material],
    [t('Montaj (Stückliste)'), unit.assembly !== unit.label && unit.assembly],
    [t('Aşama'), unit.stage],
    [t('Bölge'), unit.zone],
    [t('Plan'), (plan_start || plan_end) && `${dt(plan_start) || '…'} – ${dt(plan_end) || '…'}`],
  ];
  return (
    <Panel title={t('Bilgiler')} bodyStyle={styles.facts}>
      {facts.map(
        ([label, value]) =>
          !!value && (
            <View key={label} style={styles.fact}>
              <TrText style={[WT.r, styles.label]}>{label}</TrText>
              <TrText style={[WT.body, styles.value]}>{String(value)}</TrText>
            </View>
          ),
      )}
      {group && !X.inGroup && (
        <Button
          sm
          icon="list"
          title={t('{name} montaj grubu', { name: group.label })}
          onPress={() => openHref(partHref(pid, `group:${group.id}`))}
          style={styles.group}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  facts: { gap: 8 },
  fact: { flexDirection: 'row', alignItems: 'baseline', gap: 10 },
  label: { width: 112 },
  value: { flex: 1 },
  group: { alignSelf: 'flex-start', marginTop: 4 },
});
