import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isOff, sum } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { ProductType, SteelBaseReply } from '@/steel/records';
import { inOtherUnit } from '@/steel/recount';
import { byHand, inUse, shareOf, spread, typeName, withNewType } from '@/steel/typeList';
import type { TypeCalc } from '@/steel/types';
import { TrText } from '@/ui/TrText';
import type { Tell } from './notice';
import { PlanSummary } from './PlanSummary';
import { TypeBlock } from './TypeBlock';

type Props = {
  reply: SteelBaseReply;
  /** With the edits that aren't saved yet. */
  types: ProductType[];
  isDirty: boolean;
  /** What others have saved meanwhile. */
  newer: ProductType[] | undefined;
  onDrop: () => void;
  sums: TypeCalc;
  canEdit: boolean;
  onChange: (types: ProductType[]) => void;
  onSave: () => Promise<void>;
  tell: Tell;
};

/** A share that is being typed, and the types from `before`; in `types`, all shares are set by hand. */
type TypedShare = { key: string; text: string; shown: string; before: ProductType[]; types: ProductType[] };

export function TypesPanel({ reply, types, sums, isDirty, newer, canEdit, onDrop, onChange, onSave, tell }: Props) {
  const [typed, setTyped] = useState<TypedShare | null>(null);

  function edit(next: ProductType[]) {
    setTyped(null);
    onChange(next);
  }

  const changed = (list: ProductType[], key: string, change: Partial<ProductType>) =>
    list.map(type => (type.type_key === key ? { ...type, ...change } : type));

  const storedOf = (type: ProductType) => reply.types?.find(({ type_key }) => type_key === type.type_key) ?? type;

  /** Follows every key: a press on "Save" doesn't take the focus away on a phone. The text from before undoes it. */
  function typeShare(key: string, shown: string, text: string) {
    const start = typed?.key === key ? typed : { key, shown, before: types, types: byHand(types, sums) };
    setTyped({ ...start, text });
    const isAsBefore = text === start.shown;
    onChange(isAsBefore ? start.before : changed(start.types, key, { project_weight_pct: shareOf(text) }));
  }

  function add() {
    edit(withNewType(types));
    if (sums.auto) return;
    tell(t('Yeni türün proje payı 0 — paylardan birini düzenleyin ya da plan saate göre dağıtın'), true);
  }

  function remove(type: ProductType) {
    const used = sums.used(type.type_key);
    if (!used) return edit(types.filter(other => other !== type));
    tell(inUse(type, used), true);
  }

  function share() {
    edit(spread(reply, types));
    tell(t('Paylar plan saatlere göre dağıtıldı'));
  }

  function save() {
    setTyped(null);
    return onSave();
  }

  return (
    <Panel title={t('Ürün Türleri ve Norm Saatler')} bodyStyle={styles.body}>
      <TrText style={WT.note}>
        {t(
          'Atölye ve montaj hızları (birim/saat) Proje kurulumu › Beklenen hızlar adımında girilir; burada yalnız gösterilir. Plan saat ve ilerleme yüzdesi bu rakamlardan hesaplanır.',
        )}
      </TrText>
      <View>
        {types.map(type => {
          const key = type.type_key;
          const shown = numberText(sums.W[key] ?? 0, 1);
          return (
            <TypeBlock
              key={key}
              type={type}
              share={{
                text: typed?.key === key ? typed.text : shown,
                canEdit: canEdit && !sums.iso,
                onType: text => typeShare(key, shown, text),
                onLeave: () => setTyped(null),
              }}
              canEdit={canEdit}
              onChange={change => edit(changed(types, key, change))}
              onUnit={unit => edit(changed(types, key, inOtherUnit(reply, storedOf(type), unit)))}
              onDelete={() => remove(type)}
            />
          );
        })}
      </View>
      <TrText style={WT.cap}>
        {sums.iso
          ? t('Rozuve: pay otomatik — türün tonaj payı (müşteri Excelindeki Anteil).')
          : t('Bu iş türünün ana projedeki yüzde payı. Aktif türlerin toplamı 100 olmalı.')}{' '}
        {t(
          '1 m² ızgara / 1 m korkuluk kaç kg? Stückliste içinde m² sütunu yoksa miktar bu orandan hesaplanır. Boş bırakırsanız hesaplanmaz, elle girersiniz.',
        )}
      </TrText>
      <NewerNote text={newer && changedNames(types, newer)} onDrop={onDrop} />
      {canEdit && (
        <View style={styles.buttons}>
          <Button icon="plus" title={t('Tür Ekle')} onPress={add} style={styles.button} />
          <Button title={t('Payları plan saate göre dağıt')} onPress={share} style={styles.button} />
          <Button kind="pri" title={t('Kaydet')} onPress={save} style={styles.button} />
        </View>
      )}
      <ShareTotal types={types} sums={sums} />
      {isDirty && <TrText style={[WT.text, { color: W.red }]}>{t('Kaydedilmemiş değişiklik var.')}</TrText>}
      <PlanSummary hours={sums.P} project={reply.project} />
    </Panel>
  );
}

/** The types that others have put in another way. */
const changedNames = (mine: ProductType[], theirs: ProductType[]) =>
  theirs
    .filter(type => !mine.some(own => isSame(own, type)))
    .map(typeName)
    .join(', ');

function ShareTotal({ types, sums }: Pick<Props, 'types' | 'sums'>) {
  if (sums.auto) return <TrText style={WT.note}>{t('Paylar otomatik — plan saatlerden hesaplanıyor')}</TrText>;
  const total = sum(types, type => (isOff(type.is_active) ? 0 : (sums.W[type.type_key] ?? 0)));
  const color = Math.abs(total - 100) < 0.05 ? W.ok : W.wtx;
  return (
    <TrText style={[WT.bodyB, { color }]}>
      {t('Pay toplamı')}: {percentText(total, 1)}
    </TrText>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { flexGrow: 1 },
});
