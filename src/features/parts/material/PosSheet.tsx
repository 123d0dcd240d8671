import { useState } from 'react';
import { type TextInputProps, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { unsavedIn, useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { numberText } from '@/core/written';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { idOfForm } from '@/steel/formIds';
import type { SteelBase } from '@/steel/model';
import type { Position } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import type { Calculator } from './calc';
import { checkForm, formOf, fromForm, mergeNumbers, NUMBERS, type PosForm, TEXTS } from './posForm';
import { type Material, positionsOf } from './useMaterial';

type Props = {
  position: Position;
  isNew: boolean;
  calc: Calculator;
  material: Material;
  onClose: () => void;
};

/** Makes a position, or changes one that was made by hand. */
export function PosSheet({ position: given, isNew, calc, material, onClose }: Props) {
  const key = useFormKey(`position ${material.pid} ${isNew ? 'new' : given.id}`, isNew);
  // A new one gets its id here: it belongs to what is typed.
  const [opened] = useState(() =>
    isNew ? { ...given, id: idOfForm(key, unsavedIn(key, formOf(given)).length > 0) } : given,
  );
  const stored = calc.positions.find(({ id }) => id === opened.id);
  const position = stored ?? opened;
  const draft = useDraft(key, formOf(position));
  const { values, isDirty, edit, save, saveOver, leave } = draft;
  const edited = fromForm(position, values, calc.recalc);

  // Perhaps it is stored, and a colleague has found it: also when it was tried before the app was closed.
  const [isTried, setTried] = useState(isDirty);

  async function send() {
    checkForm(values);
    if (isNew && !stored && !isTried) {
      setTried(true);
      await save(async changes => {
        await material.save([edited]);
        return changes;
      });
    } else await saveOver({ look: material.look, read: formIn, send: store, merge: mergeNumbers });
    onClose();
  }

  const storedIn = (base: SteelBase) => positionsOf(base).get(opened.id) ?? (isNew ? opened : undefined);

  function formIn(base: SteelBase) {
    const stored = storedIn(base);
    return stored && formOf(stored);
  }

  /** It is saved whole, with what others have put into it. */
  async function store(form: PosForm, changes: Partial<PosForm>, base: SteelBase) {
    await material.save([fromForm(storedIn(base) as Position, form, calc.recalc)]);
    return changes;
  }

  const field = (name: keyof PosForm, label: string, kind: Pick<TextInputProps, 'maxLength' | 'keyboardType'>) => (
    <View style={half}>
      <DraftText {...kind} label={label} draft={draft} name={name} />
    </View>
  );
  const text = (name: keyof typeof TEXTS, label: string) => field(name, label, { maxLength: TEXTS[name] });
  const number = (name: keyof typeof NUMBERS, unit = '') =>
    field(name, `${NUMBERS[name]()} ${unit}`.trim(), { keyboardType: 'decimal-pad' });

  return (
    <Sheet
      visible
      title={isNew ? t('+ Satır').replace(/^\+\s*/, '') : position.pos_no || t('Poz (sütun)')}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('İptal'), onPress: () => leave(onClose) },
        { label: t('Kaydet'), primary: true, onPress: send },
      ]}
    >
      <Row>
        {text('pos_no', t('Poz (sütun)'))}
        {text('assembly', t('Montaj (grup)'))}
      </Row>
      <Select label={t('Tür')} value={values.type_key} options={calc.types} onChange={type_key => edit({ type_key })} />
      {newerNotes(draft)('type_key', key => calc.types.find(([each]) => each === key)?.[1])}
      <Row>
        {text('profile', t('Profil'))}
        {text('material', t('Malzeme'))}
        {number('qty')}
        {number('length_mm', 'mm')}
        {number('area_m2')}
        {number('weight_unit_kg')}
      </Row>
      <TrText style={WT.text}>
        {t('Toplam kg')}:{' '}
        <TrText style={WT.bodyB}>{numberText(toNumber((isDirty ? edited : position).weight_total_kg), 2)}</TrText>{' '}
        <TrText style={WT.cap}>{t('adet × kg/adet × montaj adedi — otomatik')}</TrText>
      </TrText>
    </Sheet>
  );
}
