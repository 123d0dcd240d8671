import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { forgetSheets } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { numberText } from '@/core/written';
import { ColourSheet } from '@/kit/ColourSheet';
import { Row } from '@/kit/Row';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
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
  const [isColouring, setColouring] = useState(false);

  /** Without other stages it needs no connection. */
  function check(typed: StageForm, stages: SteelBase['stages'] = [], id = '') {
    const fault = stageFault(id, typed, stages);
    if (fault) throw new Error(fault);
  }

  async function store(typed: StageForm, { stages }: SteelBase, id = '') {
    check(typed, stages, id);
    return save(stageBody(id, typed));
  }

  const form = useRecordForm({
    name: `stage ${pid}`,
    host: { data: base, look: steel.look },
    opened: stage?.row,
    rows: ({ stages }) => stages,
    idOf,
    formOf: stageForm,
    textOf: ({ code }) => code,
    check: typed => check(typed),
    create: typed => store(typed, base),
    change: (typed, row, { data }) => store(typed, data, idOf(row)),
    onClose,
    onStored: () => onDone(t('Aşama kaydedildi')),
  });
  const { values, edit } = form;

  /** The stage, with all that would lose it. */
  function withParts({ stages, units }: SteelBase) {
    const row = stage && stageWith(stages, idOf(stage.row));
    return row && { ...row, parts: units.flatMap(({ stage, key }) => (stage === String(row.code) ? key : [])) };
  }

  async function erase({ code, units, row }: PlannedStage) {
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
    form.drop();
    forgetSheets<{ id?: string }>(`plan ${pid}`, ({ id }) => id === idOf(row));
    onDone(t('Aşama silindi'));
  }

  const note = newerNotes(form);
  const actions: SheetAction[] = [
    ...(stage ? [{ label: t('Sil'), kind: 'ghost' as const, onPress: () => erase(stage) }] : []),
    { label: t('İptal'), kind: 'ghost', onPress: form.close },
    { label: t('Kaydet'), primary: true, onPress: form.store },
  ];
  return (
    <Sheet
      visible
      title={stage ? t('Aşama {c}', { c: stage.code }) : t('Yeni aşama')}
      onClose={form.close}
      actions={actions}
    >
      <DraftText draft={form} name="code" label={`${t('Kod')} *`} placeholder="1" />
      <DraftText draft={form} name="name" label={t('Ad (aşama)')} placeholder={t('ör. Ana taşıyıcı montajı')} />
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
