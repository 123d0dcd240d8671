import { useMemo, useState } from 'react';
import { isOff, sum } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { PartPicker } from '@/kit/PartPicker';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { nameOf } from '@/steel/names';
import type { TrackingUnit } from '@/steel/units';
import { TrText } from '@/ui/TrText';
import { idOf, stageWith } from './form';
import type { SheetProps } from './host';
import type { PlannedStage } from './plan';

/** Where each unit stands: what the user changes is laid over it. */
type Places = Record<string, string>;

/** In the stage that the sheet is about, whatever its code is by then. */
const HERE = '•';

const placeIn = (code: string, { stage }: TrackingUnit) => (stage === code ? HERE : stage);

/** Which parts belong to a stage. */
export function PartsSheet({ base, query, stage, onDone, onClose }: SheetProps & { stage: PlannedStage }) {
  const { code, row } = stage;
  const id = idOf(row);
  const { pid, steel, assign } = query;
  const { units, raw } = base;
  const [type, setType] = useState('');
  const [isOnlyFree, setOnlyFree] = useState(false);

  const stored = useMemo(
    (): Places => Object.fromEntries(units.map(unit => [unit.key, placeIn(code, unit)])),
    [units, code],
  );
  const { values, isDirty, edit, saveOver, leave } = useDraft(`stage parts ${pid} ${id}`, stored);
  const chosen = units.filter(({ key }) => values[key] === HERE);
  const selected = new Set(chosen.map(({ key }) => key));

  const types = (raw.types ?? []).filter(each => !isOff(each.is_active));
  const names = new Map(types.map(each => [each.type_key, nameOf(each, ['tr']) || each.type_key]));
  const shown = useMemo(
    () =>
      units.filter(({ type_key, stage }) => (!type || type_key === type) && (!isOnlyFree || !stage || stage === code)),
    [units, type, isOnlyFree, code],
  );

  function choose(next: ReadonlySet<string>) {
    const changed = units.filter(({ key }) => next.has(key) !== selected.has(key));
    const placeOf = ({ key, stage }: TrackingUnit) => (next.has(key) ? HERE : stage === code ? '' : stage);
    edit(Object.fromEntries(changed.map(unit => [unit.key, placeOf(unit)])));
  }

  async function save() {
    if (!isDirty) return onClose();
    let text = '';
    await saveOver({
      look: steel.look,
      read({ stages, units }: SteelBase) {
        const now = stageWith(stages, id);
        if (!now) return undefined;
        return Object.fromEntries(
          units.map(unit => {
            const place = placeIn(String(now.code), unit);
            // What was taken off and stands elsewhere by now is off already.
            return [unit.key, values[unit.key] === '' && place !== HERE ? '' : place];
          }),
        );
      },
      async send(_, changes, { stages, units }) {
        const now = String(stageWith(stages, id)?.code);
        const added = units.filter(({ key }) => changes[key] === HERE);
        const removed = units.filter(({ key }) => (changes[key] ?? HERE) !== HERE);
        // After a lost answer some of them stand there already.
        const coming = added.filter(({ stage }) => stage !== now);
        const going = removed.filter(({ stage }) => stage === now);
        if (coming.length) await assign(now, coming);
        // What was taken back since then returns to its old stage.
        for (const [place, those] of groupedBy(going, ({ key }) => changes[key] ?? '')) await assign(place, those);
        text = t('{a} birim atandı, {d} birim çıkarıldı', {
          a: numberText(added.length),
          d: numberText(removed.length),
        });
        return changes;
      },
    });
    onDone(text);
  }

  return (
    <Sheet
      visible
      title={t('Aşamaya parça ata')}
      sub={dotted(code, row.name)}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('İptal'), kind: 'ghost', onPress: () => leave(onClose) },
        { label: t('Kaydet'), primary: true, onPress: save },
      ]}
      foot={
        <TrText style={WT.bodyB}>
          {dotted(numberText(chosen.length), `${numberText(sum(chosen, ({ kg }) => kg))} kg`)}
        </TrText>
      }
    >
      <Select
        value={type}
        options={[
          ['', t('Tüm türler')],
          ...types.map((each): Option => [each.type_key, names.get(each.type_key) ?? '']),
        ]}
        onChange={setType}
      />
      <Check label={t('Yalnız atanmamışlar')} value={isOnlyFree} onChange={setOnlyFree} />
      <PartPicker
        parts={shown}
        total={units.length}
        part={{
          idOf: ({ key }) => key,
          nameOf: ({ label, descr }) => dotted(label, descr),
          subOf: ({ type_key, kg, stage }) =>
            dotted(
              names.get(type_key) ?? type_key,
              `${numberText(kg)} kg`,
              stage ? t('Aşama {c}', { c: stage }) : t('Atanmamış'),
            ),
          textOf: ({ zone, stage, type_key, members }) =>
            [
              zone,
              stage,
              names.get(type_key),
              ...members.map(({ pos_no, profile }) => `${pos_no ?? ''} ${profile ?? ''}`),
            ].join(' '),
        }}
        value={selected}
        onChange={choose}
        placeholder={t('Poz no / grup / profil ara…')}
      />
    </Sheet>
  );
}
