import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { sum, toNumber } from '@/core/figures';
import { newId } from '@/core/newId';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { ColourSheet } from '@/kit/ColourSheet';
import { NumIn } from '@/kit/NumIn';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { NamesSheet } from '@/shared/forms/NamesSheet';
import { TrText } from '@/ui/TrText';
import { SCOPE_COLORS } from '../base/colours';
import { nameIn } from '../base/names';
import {
  isActive,
  isPassive,
  isWhole,
  scopeChange,
  scopeMove,
  scopeNumber,
  scopeRemoveStep,
  scopeRemoveSub,
  scopeUsage,
} from './model';
import type { ScopeStep, ScopeSubStep, ScopeUses } from './records';
import type { EditScope } from './useScope';

const NEW_SUB = { tr: 'Alt adım', de: 'Unterschritt', en: 'Sub-step' };

export type StepProps = {
  pid: number;
  step: ScopeStep;
  uses: ScopeUses;
  /** Under its heading. */
  isFirst: boolean;
  isLast: boolean;
  mayEdit: boolean;
  edit: EditScope;
};

export function StepDetails({ pid, step, uses, isFirst, isLast, mayEdit, edit }: StepProps) {
  const [sheet, setSheet] = useState<'' | 'names' | 'colour'>('');
  const { key, subs, color } = step;
  const used = scopeUsage(step, uses);
  const subsUsed = sum(subs, sub => uses[sub.key] ?? 0);
  const subsText = subsUsed > 0 && dotted(wt('kur.st.sub_name'), wt('kur.st.used', { n: subsUsed }));
  const subTotal = sum(subs.filter(isActive), sub => scopeNumber(sub.w));
  const isIncomplete = [step, ...subs].some(({ de, en }) => !de || !en);

  const change = (next: (now: ScopeStep) => Partial<ScopeStep>) =>
    edit(now => {
      const own = now.steps.find(each => each.key === key);
      return own ? scopeChange(now, 'steps', key, next(own)) : now;
    });
  const isNeighbour = (other: ScopeStep) => other.group === step.group && !isPassive(other, uses);
  const move = (by: -1 | 1) => edit(now => ({ ...now, steps: scopeMove(now.steps, key, by, isNeighbour) }));

  const isSure = (name: string, u = 0, more: string | false = '') =>
    !u || confirm(wt('kur.st.to_passive'), [wt('kur.st.passive_q', { n: name, u }), more].filter(Boolean).join('\n'));

  async function remove() {
    if (await isSure(nameIn(step), used, subsText)) edit(now => scopeRemoveStep(now, key, uses));
  }

  async function removeSub(sub: ScopeSubStep) {
    if (await isSure(nameIn(sub), uses[sub.key])) change(now => ({ subs: scopeRemoveSub(now, sub.key, uses) }));
  }

  const addSub = () =>
    change(now => ({ subs: [...now.subs, { key: newId('u'), ...NEW_SUB, w: now.subs.length ? 0 : 100, on: 1 }] }));
  const changeSub = (sub: ScopeSubStep, next: Partial<ScopeSubStep>) =>
    change(now => ({ subs: now.subs.map(each => (each.key === sub.key ? { ...each, ...next } : each)) }));

  return (
    <View style={styles.details}>
      {used > 0 && <TrText style={WT.note}>{dotted(wt('kur.st.used', { n: used }), wt('kur.st.used_t'))}</TrText>}
      {subsText && <TrText style={WT.note}>{subsText}</TrText>}
      <Check
        label={wt('kur.st.active')}
        value={isActive(step)}
        disabled={!mayEdit}
        onChange={on => change(() => ({ on: on ? 1 : 0 }))}
      />
      <Check
        label={wt('kur.st.kg')}
        sub={wt('kur.st.kg_t')}
        value={toNumber(step.kg) === 1}
        disabled={!mayEdit}
        onChange={kg => change(() => ({ kg: kg ? 1 : 0 }))}
      />
      {subs.map(sub => (
        <View key={sub.key} style={styles.sub}>
          <TrText style={[WT.text, styles.name]}>{dotted(nameIn(sub), !isActive(sub) && wt('kur.inactive'))}</TrText>
          <NumIn
            a11y={`${wt('kur.st.weight')}: ${nameIn(sub)}`}
            value={sub.w}
            onChange={w => changeSub(sub, { w })}
            disabled={!mayEdit}
          />
          {mayEdit && isActive(sub) && (
            <Button
              sm
              kind="ghost"
              icon="trash"
              a11y={`${wt(uses[sub.key] ? 'kur.st.to_passive' : 'kur.del')}: ${nameIn(sub)}`}
              onPress={() => removeSub(sub)}
            />
          )}
          {mayEdit && !isActive(sub) && (
            <Button
              sm
              kind="ghost"
              icon="undo"
              a11y={`${wt('kur.st.active')}: ${nameIn(sub)}`}
              onPress={() => changeSub(sub, { on: 1 })}
            />
          )}
        </View>
      ))}
      {subs.length > 0 && (
        <TrText style={[WT.note, !isWhole(subTotal) && styles.wrong]}>
          {dotted(wt('kur.st.sub_sum', { n: numberText(subTotal, 1) }), !isWhole(subTotal) && wt('kur.st.must100'))}
        </TrText>
      )}
      {mayEdit && (
        <Row>
          <Button
            title={dotted(wt('kur.lang_t'), isIncomplete && wt('kur.missing_s'))}
            onPress={() => setSheet('names')}
          />
          <Button title={wt('kur.ty.color')} onPress={() => setSheet('colour')} />
          <Button icon="chev-up" a11y={wt('kur.up')} disabled={isFirst} onPress={() => move(-1)} />
          <Button icon="chev-down" a11y={wt('kur.down')} disabled={isLast} onPress={() => move(1)} />
          <Button icon="plus" title={wt('kur.st.sub_add')} onPress={addSub} />
          {!isPassive(step, uses) && (
            <Button icon="trash" title={wt(used ? 'kur.st.to_passive' : 'kur.del')} onPress={remove} />
          )}
        </Row>
      )}
      {sheet === 'names' && (
        <NamesSheet
          of={`scope ${pid} ${key}`}
          items={[step, ...subs]}
          title={wt('kur.lang_t')}
          lead={wt('kur.st.lang_s')}
          button={wt('kur.ok')}
          onSave={async named => {
            const namesOf = (of: string) => {
              const { tr = '', de = '', en = '' } = named.find(each => each.key === of) ?? {};
              return { tr, de, en };
            };
            change(now => ({ ...namesOf(key), subs: now.subs.map(sub => ({ ...sub, ...namesOf(sub.key) })) }));
            return {};
          }}
          onClose={() => setSheet('')}
        />
      )}
      <ColourSheet
        free
        visible={sheet === 'colour'}
        colours={SCOPE_COLORS}
        value={color}
        onPick={picked => change(() => ({ color: picked }))}
        onClose={() => setSheet('')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  details: { gap: 4, paddingLeft: 20, paddingBottom: 8 },
  sub: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  wrong: { color: W.red },
});
