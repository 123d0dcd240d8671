import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { unitLabel } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import type { DraftFields } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { ColourSheet } from '@/kit/ColourSheet';
import { CompactSelect } from '@/kit/CompactSelect';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { RecordNames } from '@/shared/forms/RecordNames';
import { useBusyPress } from '@/ui/useBusyPress';
import { SCOPE_COLORS } from '../base/colours';
import type { PartUnit, SetupPartType } from './records';
import { isActive, type TypeFields, typeTitle, UNITS } from './rules';

type Props = {
  pid: number;
  type: SetupPartType;
  mayEdit: boolean;
  draft: DraftFields<TypeFields>;
  onUnit: (unit: PartUnit) => Promise<void>;
};

/** What a part type is called, how it is counted and where it is made. */
export function TypeDetails({ pid, type, mayEdit, draft, onUnit }: Props) {
  const { newer, edit, drop } = draft;
  const [sheet, setSheet] = useState<'' | 'names' | 'colour'>('');
  const picked = useRef(type.unit);
  const { isBusy, press: changeUnit } = useBusyPress(() => onUnit(picked.current));
  const { key, unit, color, fab, std } = type;
  const close = () => setSheet('');
  const set = (change: TypeFields) =>
    edit(Object.fromEntries(Object.entries(change).map(([field, value]) => [`${field} ${key}`, value])));
  const note = (field: keyof SetupPartType, read = (value: string | number) => String(value)) => {
    const value = newer[`${field} ${key}`];
    return <NewerNote text={value === undefined ? value : read(value)} onDrop={() => drop([`${field} ${key}`])} />;
  };
  const isIncomplete = !type.de || !type.en;

  return (
    <View style={styles.details}>
      <TextField
        label={wt('kur.ty.name')}
        maxLength={100}
        placeholder={typeTitle({ ...type, [lang()]: '' })}
        editable={mayEdit}
        value={type[lang()]}
        onChangeText={text => set({ [lang()]: text })}
      />
      {note(lang())}
      <CompactSelect
        label={wt('kur.ty.unit')}
        value={unit}
        options={UNITS.map(each => [each, unitLabel(each)])}
        disabled={!mayEdit}
        busy={isBusy}
        onChange={next => {
          picked.current = next;
          changeUnit();
        }}
      />
      {note('unit', value => unitLabel(String(value)))}
      <Check
        label={wt('kur.ty.fab')}
        sub={dotted(!toNumber(fab) && wt('kur.ty.fab_n'), std && wt('kur.ty.std'))}
        value={toNumber(fab) === 1}
        disabled={!mayEdit}
        onChange={isMade => set({ fab: isMade ? 1 : 0 })}
      />
      {mayEdit && (
        <Row>
          <Button
            icon="edit"
            title={dotted(wt('kur.lang_t'), isIncomplete && wt('kur.missing_s'))}
            onPress={() => setSheet('names')}
          />
          <Button title={wt('kur.ty.color')} onPress={() => setSheet('colour')} />
          {!std && (
            <Button
              title={wt(isActive(type) ? 'kur.ty.off' : 'kur.ty.on')}
              onPress={() => set({ on: isActive(type) ? 0 : 1 })}
            />
          )}
        </Row>
      )}
      {sheet === 'names' && (
        <RecordNames
          of={`part type ${pid} ${key}`}
          record={type}
          title={wt('kur.lang_t')}
          lead={wt('kur.lang_h')}
          button={wt('kur.ok')}
          needed={['tr']}
          onSave={async names => {
            if (!names.tr) throw new Error(wt('kur.err.type_name'));
            set(names);
            return {};
          }}
          onClose={close}
        />
      )}
      <ColourSheet
        free
        visible={sheet === 'colour'}
        colours={SCOPE_COLORS.slice(0, 7)}
        value={color}
        onPick={picked => set({ color: picked })}
        onClose={close}
      />
    </View>
  );
}

const styles = StyleSheet.create({ details: { gap: 10 } });
