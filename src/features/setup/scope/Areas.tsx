import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { newId } from '@/core/newId';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import { NumIn } from '@/kit/NumIn';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { RecordNames } from '@/shared/forms/RecordNames';
import { TrText } from '@/ui/TrText';
import { nameIn } from '../base/names';
import { isActive, scopeActive, scopeRestoreArea, scopeSetShare, scopeShare, scopeStatus } from './model';
import type { ScopeArea, ScopeModel } from './records';
import type { EditScope } from './useScope';

const COLOURS: Record<string, string> = { shop: W.line.muh, site: W.line.atl };

export const areaColour = (key: string) => COLOURS[key] ?? W.line.kal;

type Props = { pid: number; model: ScopeModel; mayEdit: boolean; edit: EditScope };

/** What each area counts in the project. */
export function Areas({ pid, model, mayEdit, edit }: Props) {
  const [isAdding, setAdding] = useState(false);
  const active = scopeActive(model);
  const { total, shareBad } = scopeStatus(model);
  const sumText = shareBad ? 'kur.st.share_bad' : active.length === 2 ? 'kur.st.share_two' : 'kur.st.share_many';

  return (
    <Panel title={wt('kur.st.areas')} lead={wt('kur.st.areas_h')} bodyStyle={styles.body}>
      {active.length > 1 ? (
        <>
          <View aria-hidden style={styles.bar}>
            {active.map(({ key }) => (
              <View key={key} style={{ flex: Math.max(0, scopeShare(model, key)), backgroundColor: areaColour(key) }} />
            ))}
          </View>
          {active.map(area => (
            <View key={area.key} style={styles.area}>
              <View style={[styles.mark, { backgroundColor: areaColour(area.key) }]} />
              <TrText style={[WT.body, styles.name]}>{nameIn(area)}</TrText>
              <NumIn
                a11y={`${nameIn(area)} %`}
                value={area.share}
                onChange={share => edit(now => scopeSetShare(now, area.key, share))}
                disabled={!mayEdit}
              />
              <TrText style={WT.note}>%</TrText>
            </View>
          ))}
          <TrText style={[WT.note, shareBad && styles.wrong]}>{wt(sumText, { n: numberText(total, 1) })}</TrText>
        </>
      ) : (
        <TrText style={WT.body}>{wt('kur.st.one_area', { a: active[0] ? nameIn(active[0]) : '—' })}</TrText>
      )}
      {mayEdit && (
        <>
          <Row>
            <Button icon="plus" title={wt('kur.st.area_add')} onPress={() => setAdding(true)} />
            {model.areas
              .filter(area => !isActive(area))
              .map(area => (
                <Button
                  key={area.key}
                  icon="undo"
                  title={wt('kur.st.area_back', { a: nameIn(area) })}
                  onPress={() => edit(now => scopeRestoreArea(now, area.key))}
                />
              ))}
          </Row>
          <TrText style={WT.cap}>{wt('kur.st.area_ex')}</TrText>
        </>
      )}
      {isAdding && <NewArea pid={pid} edit={edit} onClose={() => setAdding(false)} />}
    </Panel>
  );
}

function NewArea({ pid, edit, onClose }: Pick<Props, 'pid' | 'edit'> & { onClose: () => void }) {
  const [phase, setPhase] = useState<ScopeArea['phase']>('kaplama');
  return (
    <RecordNames
      of={`new area ${pid}`}
      title={wt('kur.st.area_add')}
      lead={wt('kur.st.area_add_h')}
      button={wt('kur.add')}
      placeholder={wt('kur.st.area_ph')}
      needed={['tr']}
      onSave={async names => {
        if (!names.tr) throw new Error(wt('kur.err.area_name'));
        const area = newId('a');
        edit(now => ({
          ...now,
          areas: [...now.areas, { key: area, ...names, phase, on: 1, share: 0 }],
          groups: [...now.groups, { key: newId('g'), area, ...names }],
        }));
        return {};
      }}
      onClose={onClose}
    >
      <CompactSelect
        label={wt('kur.st.area_phase')}
        value={phase}
        options={[
          ['kaplama', wt('kur.st.ph_shop')],
          ['saha', wt('kur.st.ph_site')],
        ]}
        onChange={setPhase}
      />
    </RecordNames>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10 },
  bar: { flexDirection: 'row', height: 10, overflow: 'hidden', borderRadius: W.r.tag, backgroundColor: W.ln2 },
  area: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  mark: { width: 10, height: 10, borderRadius: W.r.tag },
  name: { flex: 1 },
  wrong: { color: W.red },
});
