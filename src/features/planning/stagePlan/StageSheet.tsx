import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import { ColourSheet } from '@/kit/ColourSheet';
import { Row } from '@/kit/Row';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { SteelBase } from '@/steel/model';
import { TrText } from '@/ui/TrText';
import { STAGE_COLORS } from '../stages/form';
import { drawnColor, idOf, type StageForm, stageBody, stageFault, stageForm, stageWith } from './form';
import type { SheetProps } from './host';
import type { PlannedStage } from './plan';

/** Creates a stage, changes or deletes it. */
export function StageSheet({ base, query, stage, onDone, onClose }: SheetProps & { stage?: PlannedStage }) {
  const { pid, steel, save, remove } = query;
  const id = stage ? idOf(stage.row) : '';
  const name = `stage ${pid} ${id || 'new'}`;
  const { values, newer, isDirty, edit, drop, leave, ...draft } = useDraft(name, stageForm(stage?.row));
  const [isColouring, setColouring] = useState(false);
  const createOnce = useCreateOnce<string, object | undefined>(name, isDirty);

  /** Without other stages it needs no connection. */
  function check(form: StageForm, { stages }: Pick<SteelBase, 'stages'> = { stages: [] }) {
    const fault = stageFault(id, form, stages);
    if (fault) throw new Error(fault);
  }

  const create = () =>
    createOnce({
      known: base.stages.map(idOf),
      body: stageBody('', values).stage,
      async send() {
        check(values, base);
        return save(stageBody('', values));
      },
      async find(isMine) {
        const { stages } = await steel.look();
        const stored = stages.find(each => isMine(idOf(each), String(each.code)));
        return stored && { reply: stored, amend: async () => save(stageBody(idOf(stored), values)) };
      },
    });

  const update = () =>
    draft.saveOver({
      look: steel.look,
      read(now) {
        const row = stageWith(now.stages, id);
        return row && stageForm(row);
      },
      async send(form, _, now) {
        check(form, now);
        return save(stageBody(id, form));
      },
    });

  async function store() {
    check(values);
    const reply = await (stage ? update() : draft.save(create));
    if (reply !== undefined) onDone(t('Aşama kaydedildi'));
  }

  /** The stage, with all that would lose it. */
  function withParts({ stages, units }: SteelBase) {
    const row = stageWith(stages, id);
    return row && { ...row, parts: units.flatMap(({ stage, key }) => (stage === String(row.code) ? key : [])) };
  }

  async function erase({ code, units }: PlannedStage) {
    const what = t('"{c}" aşaması silinecek. {n} birimin aşama ataması kalkar, birimler SİLİNMEZ.', {
      c: code,
      n: numberText(units.length),
    });
    if (!(await confirm(t('Sil'), what, t('Sil'), true))) return;
    await decide({
      shown: withParts(base),
      look: async () => withParts(await steel.look()),
      find: now => now,
      wanted: null,
      send: () => remove(code),
    });
    drop();
    onDone(t('Aşama silindi'));
  }

  const note = newerNotes({ newer, drop });
  const actions: SheetAction[] = [
    ...(stage ? [{ label: t('Sil'), kind: 'ghost' as const, onPress: () => erase(stage) }] : []),
    { label: t('İptal'), kind: 'ghost', onPress: () => leave(onClose) },
    { label: t('Kaydet'), primary: true, onPress: store },
  ];
  return (
    <Sheet
      visible
      title={stage ? t('Aşama {c}', { c: stage.code }) : t('Yeni aşama')}
      onClose={() => leave(onClose)}
      actions={actions}
    >
      <TextField label={`${t('Kod')} *`} placeholder="1" value={values.code} onChangeText={code => edit({ code })} />
      {note('code')}
      <TextField
        label={t('Ad (aşama)')}
        placeholder={t('ör. Ana taşıyıcı montajı')}
        value={values.name}
        onChangeText={name => edit({ name })}
      />
      {note('name')}
      <DateField
        clear
        label={t('Başlangıç')}
        {...EVER}
        value={values.start_date}
        onChange={start_date => edit({ start_date })}
      />
      {note('start_date', fmtD)}
      <DateField
        clear
        label={t('Bitiş')}
        {...EVER}
        min={values.start_date || EVER.min}
        value={values.end_date}
        onChange={end_date => edit({ end_date })}
      />
      {note('end_date', fmtD)}
      <Field label={t('Renk')}>
        <Row>
          <Pressable
            role="button"
            aria-label={`${t('Renk')}: ${values.color}`}
            onPress={() => setColouring(true)}
            style={[styles.colour, { backgroundColor: drawnColor(values.color) }]}
          />
          <TextField
            accessibilityLabel={t('Renk')}
            autoCapitalize="none"
            autoCorrect={false}
            value={values.color}
            onChangeText={color => edit({ color: color.trim() })}
            style={styles.colourText}
          />
        </Row>
      </Field>
      {note('color')}
      <TextField
        editable={false}
        label={t('Planlanan saat')}
        value={stage ? `${numberText(stage.hours, 1)} ${t('sa (plan)')}` : '—'}
        hint={
          stage &&
          t('{u} birim · {kg} kg · norm {h} sa', {
            u: numberText(stage.units.length),
            kg: numberText(stage.kg),
            h: numberText(stage.hours, 1),
          })
        }
      />
      <TrText style={WT.note}>
        {t(
          "Planlanan saat otomatik: aşamadaki her parçanın miktarı (kg / m / m²), Ayarlar'daki birim norm saatiyle çarpılıp toplanır. Değiştirmek için Ayarlar › Ürün Türleri ve Norm Saatler'deki birim hedefi ya da aşamanın kapsamını güncelleyin.",
        )}
      </TrText>
      <ColourSheet
        visible={isColouring}
        colours={STAGE_COLORS}
        value={values.color}
        onPick={color => edit({ color })}
        onClose={() => setColouring(false)}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  colour: { width: CONTROL, height: CONTROL, borderWidth: 1, borderColor: W.fld, borderRadius: W.r.ctl },
  colourText: { width: 120 },
});
