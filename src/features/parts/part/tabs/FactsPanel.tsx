import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import { usePart } from '../host';

/** What the parts list says of it. */
export function FactsPanel() {
  const { pid, data: detail, derived } = usePart();
  const { unit } = detail;
  const { group, plan_start, plan_end } = unit;
  const facts: [label: string, value: unknown][] = [
    [t('Tür'), unit.type_name],
    [t('Profil / tanım'), unit.descr],
    [t('Ağırlık'), toNumber(unit.kg) > 0 && `${numberText(unit.kg, 1)} kg`],
    [t('Adet'), unit.kind === 'pos' && toNumber(unit.qty) > 0 && numberText(unit.qty)],
    [t('Malzeme'), unit.material],
    [t('Montaj (Stückliste)'), unit.assembly !== unit.label && unit.assembly],
    [t('Aşama'), unit.stage],
    [t('Bölge'), unit.zone],
    [t('Plan'), (plan_start || plan_end) && `${fmtD(plan_start) || '…'} – ${fmtD(plan_end) || '…'}`],
  ];
  return (
    <Panel title={t('Bilgiler')}>
      <FactList>
        {facts.map(([label, value]) => !!value && <Fact key={label} half label={label} value={String(value)} />)}
      </FactList>
      {group && !derived.inGroup && (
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
  group: { alignSelf: 'flex-start', marginTop: 4 },
});
