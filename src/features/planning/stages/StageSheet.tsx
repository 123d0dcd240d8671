import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { ColourSheet } from '@/kit/ColourSheet';
import { half, Row } from '@/kit/Row';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { COLOR_FAULT, STAGE_COLORS, type StageForm, stageFault, stageForm, tidied, tidyCode } from './form';
import type { Stage } from './records';
import { ColorMark } from './StageCard';
import type { StageData, Stages } from './useStages';

type Props = {
  pid: number;
  /** As it was then: missing for a new one. */
  opened?: Stage;
  data: StageData;
  stages: Stages;
  /** Its parts have another code by now, or none. */
  onMoved: (from: string, to: string) => void;
  onClose: () => void;
};

export function StageSheet({ pid, opened, data, stages, onMoved, onClose }: Props) {
  const { query, send, remove, tell } = stages;
  const [isColouring, setColouring] = useState(false);

  async function store(typed: StageForm, { overview }: StageData, id: Stage['id'] = '') {
    const fault = stageFault(typed, id, overview.stages);
    if (fault) throw new Error(fault[0] ? wt(...fault) : t(COLOR_FAULT));
    return send('save', { stage: { ...tidied(typed), id } });
  }

  const form = useRecordForm({
    name: `stage ${pid}`,
    host: { data, look: query.look },
    opened,
    rows: ({ overview }) => overview.stages,
    formOf: stageForm,
    textOf: ({ code }) => tidyCode(code),
    create: typed => store(typed, data),
    change: (typed, { id }, { data: now }) => store(typed, now, id),
    merge: { code: mergeAs(tidyCode) },
    onClose,
    onStored({ code: b, old_code: a, moved }) {
      if (!a || !b || a === b) return tell(wt('asm.saved'));
      onMoved(a, b);
      tell(wt('asm.renamed', { a, b, n: numberText(toNumber(moved)) }));
    },
  });
  const { values, record: stage, edit } = form;

  async function removeStage(own: Stage) {
    if (!(await remove(own))) return;
    onMoved(own.code, '');
    form.drop();
    onClose();
  }

  const actions: SheetAction[] = [
    ...(stage ? [{ label: wt('asm.del'), kind: 'danger' as const, onPress: () => removeStage(stage) }] : []),
    { label: wt('common.save'), primary: true, onPress: form.store },
  ];
  const note = newerNotes(form);
  const date = (field: 'start_date' | 'end_date', label: string) => (
    <DateField
      clear
      {...EVER}
      label={label}
      value={values[field]}
      onChange={day => edit({ [field]: day })}
      style={half}
    />
  );
  return (
    <Sheet
      visible
      title={stage ? wt('asm.d_edit', { c: stage.code }) : wt('asm.d_new')}
      onClose={form.close}
      actions={actions}
    >
      <DraftText
        draft={form}
        name="code"
        label={wt('asm.f_code')}
        hint={wt('asm.f_code_h', { n: numberText(toNumber(stage?.n)) })}
        maxLength={20}
        autoCorrect={false}
      />
      <DraftText draft={form} name="name" label={wt('asm.f_name')} maxLength={160} />
      <Row>
        {date('start_date', wt('asm.f_start'))}
        {date('end_date', wt('asm.f_end'))}
      </Row>
      {note('start_date', fmtD)}
      {note('end_date', fmtD)}
      <Row style={{ alignItems: 'flex-end' }}>
        <TextField
          label={wt('asm.f_color')}
          maxLength={9}
          autoCorrect={false}
          autoCapitalize="none"
          left={<ColorMark color={values.color} />}
          value={values.color}
          onChangeText={color => edit({ color })}
          style={half}
        />
        <Button title={t('Seç')} onPress={() => setColouring(true)} />
      </Row>
      {note('color')}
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
