import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { nameIn } from '../base/names';
import { isActive } from './model';
import type { ScopeModel } from './records';
import type { EditScope } from './useScope';

type Props = { model: ScopeModel; mayEdit: boolean; edit: EditScope };

/** The steps that are done by shipping. */
export function Shipping({ model, mayEdit, edit }: Props) {
  const { areas, steps, ship } = model;
  const areaName = (key: string) => nameIn(areas.find(area => area.key === key));
  const active = steps.filter(isActive).map(step => [step.key, `${areaName(step.area)} › ${nameIn(step)}`] as const);

  function milestone(name: 'arrive' | 'list') {
    const value = ship?.[name];
    const isGone = !!value && !active.some(([key]) => key === value);
    return (
      <Select
        key={name}
        label={wt(`kur.st.ship_${name}`)}
        value={value ?? undefined}
        placeholder={wt('kur.st.ship_pick')}
        disabled={!mayEdit}
        options={[
          ['', wt('kur.st.ship_none')],
          ...active,
          ...(isGone ? [[value, wt('kur.st.ship_gone')] as const] : []),
        ]}
        onChange={step => edit(now => ({ ...now, ship: { ...now.ship, [name]: step } }))}
      />
    );
  }

  const isMissing = ship && (ship.arrive == null || ship.list == null);
  return (
    <Panel title={wt('kur.st.ship')} lead={wt('kur.st.ship_h')} bodyStyle={styles.body}>
      {milestone('arrive')}
      {milestone('list')}
      {isMissing && <TrText style={[WT.note, styles.missing]}>{wt('kur.st.ship_miss')}</TrText>}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 }, missing: { color: W.red } });
