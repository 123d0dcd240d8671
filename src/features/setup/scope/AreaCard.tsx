import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { newId } from '@/core/newId';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { RecordNames } from '@/shared/forms/RecordNames';
import { TrText } from '@/ui/TrText';
import { nameIn } from '../base/names';
import { AreaGroup, type AreaProps } from './AreaGroup';
import { areaColour } from './Areas';
import { EditToggle } from './EditToggle';
import {
  isActive,
  isPassive,
  isSumBad,
  scopeActive,
  scopeChange,
  scopeMove,
  scopeRemoveArea,
  scopeShare,
  scopeTotal,
  stepsIn,
} from './model';
import type { ScopeArea } from './records';
import { StepCard } from './StepCard';

type Props = AreaProps & { area: ScopeArea; isFirst: boolean; isLast: boolean };

/** The steps of an area, under their headings. */
export function AreaCard({ isFirst, isLast, ...props }: Props) {
  const { pid, area, model, uses, mayEdit, edit } = props;
  const [isOpen, setOpen] = useState(false);
  const [sheet, setSheet] = useState<'' | 'names' | 'group'>('');
  const { key } = area;
  const name = nameIn(area);
  const own = stepsIn(model, key);
  const passive = own.filter(step => isPassive(step, uses));
  const total = scopeTotal(model, key);
  const isWrong = isSumBad(model, key);
  const sumText = dotted(wt('kur.st.sum', { n: numberText(total, 1) }), isWrong && wt('kur.st.must100'));
  const share = scopeShare(model, key);
  const hasOthers = scopeActive(model).length > 1;

  const move = (by: -1 | 1) => edit(now => ({ ...now, areas: scopeMove(now.areas, key, by, isActive) }));

  async function remove() {
    if (!(await confirm(wt('kur.st.area_del'), wt('kur.st.area_del_q', { a: name })))) return;
    edit(now => scopeRemoveArea(now, key));
  }

  return (
    <Panel
      flush
      compactHeader
      title={name}
      lead={dotted(wt('kur.st.area_share', { n: numberText(share, 1) }), isWrong && sumText)}
      style={{ borderLeftWidth: 4, borderLeftColor: areaColour(key) }}
      extra={mayEdit && <EditToggle name={name} isOpen={isOpen} onChange={setOpen} />}
    >
      {isOpen && (
        <Sec>
          <Row>
            <Button title={wt('kur.lang_t')} onPress={() => setSheet('names')} />
            {hasOthers && (
              <>
                <Button icon="chev-up" a11y={wt('kur.up')} disabled={isFirst} onPress={() => move(-1)} />
                <Button icon="chev-down" a11y={wt('kur.down')} disabled={isLast} onPress={() => move(1)} />
                <Button icon="trash" title={wt('kur.st.area_del')} onPress={remove} />
              </>
            )}
          </Row>
        </Sec>
      )}
      {model.groups
        .filter(group => group.area === key)
        .map(group => (
          <AreaGroup key={group.key} {...props} group={group} share={share} />
        ))}
      {passive.length > 0 && (
        <Sec title={wt('kur.st.passive')}>
          <TrText style={WT.note}>{wt('kur.st.passive_h')}</TrText>
          {passive.map(step => (
            <StepCard key={step.key} {...{ pid, step, uses, share, mayEdit, edit }} isFirst isLast />
          ))}
        </Sec>
      )}
      <View style={styles.foot}>
        <TrText style={[WT.bodyB, isWrong && styles.wrong]}>
          {own.length ? sumText : wt('kur.st.empty_area', { a: name })}
        </TrText>
        {mayEdit && <Button icon="plus" title={wt('kur.st.grp_add')} onPress={() => setSheet('group')} />}
      </View>
      {sheet && (
        <RecordNames
          of={`scope ${pid} ${sheet} ${key}`}
          record={sheet === 'names' ? area : undefined}
          title={wt(sheet === 'names' ? 'kur.lang_t' : 'kur.st.grp_add')}
          lead={wt('kur.lang_h')}
          button={wt(sheet === 'names' ? 'kur.ok' : 'kur.add')}
          needed={['tr']}
          onSave={async names => {
            if (!names.tr) throw new Error(wt(sheet === 'names' ? 'kur.err.area_name' : 'kur.st.grp_name_need'));
            edit(now =>
              sheet === 'names'
                ? scopeChange(now, 'areas', key, names)
                : { ...now, groups: [...now.groups, { key: newId('g'), area: key, ...names }] },
            );
            return {};
          }}
          onClose={() => setSheet('')}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  foot: { gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  wrong: { color: W.red },
});
