import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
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
import { COLOR_FAULT, STAGE_COLORS, type StageForm, stageFault, stageForm, tidied } from './form';
import type { Stage, StageReply } from './records';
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
  const all = data.overview.stages;
  // Once somebody has deleted it, it stays in view with what was typed.
  const stage = all.find(each => each.id === opened?.id) ?? opened;
  const name = `stage ${pid} ${stage?.id ?? 'new'}`;
  const draft = useDraft(name, stageForm(stage));
  const { values, isDirty, edit, drop, leave, save, saveOver } = draft;
  const createOnce = useCreateOnce<Stage['id'], StageReply | undefined>(name, isDirty);
  const [isColouring, setColouring] = useState(false);

  async function store(form: StageForm, known: StageData, at: Stage['id'] = '') {
    const fault = stageFault(form, at, known.overview.stages);
    if (fault) throw new Error(fault[0] ? wt(...fault) : t(COLOR_FAULT));
    return send('save', { stage: { ...tidied(form), id: at } });
  }

  const create = () =>
    createOnce({
      known: all.map(each => each.id),
      body: tidied(values),
      send: () => store(values, data),
      async find(isMine) {
        const now = await query.look();
        const made = now.overview.stages.find(each => isMine(each.id, each.code));
        return made && { reply: { code: made.code }, amend: () => store(values, now, made.id) };
      },
    });

  const update = (own: Stage['id']) =>
    saveOver({
      look: query.look,
      read({ overview }) {
        const now = overview.stages.find(each => each.id === own);
        return now && stageForm(now);
      },
      send: (form, _, now) => store(form, now, own),
    });

  async function saveStage() {
    const reply = await (stage ? update(stage.id) : save(create));
    if (!reply) return;
    const { code: b, old_code: a, moved } = reply;
    if (a && b && a !== b) {
      onMoved(a, b);
      tell(wt('asm.renamed', { a, b, n: numberText(toNumber(moved)) }));
    } else tell(wt('asm.saved'));
    onClose();
  }

  async function removeStage(own: Stage) {
    if (!(await remove(own))) return;
    onMoved(own.code, '');
    drop();
    onClose();
  }

  const actions: SheetAction[] = [
    ...(stage ? [{ label: wt('asm.del'), kind: 'danger' as const, onPress: () => removeStage(stage) }] : []),
    { label: wt('common.save'), primary: true, onPress: saveStage },
  ];
  const note = newerNotes(draft);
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
      onClose={() => leave(onClose)}
      actions={actions}
    >
      <DraftText
        draft={draft}
        name="code"
        label={wt('asm.f_code')}
        hint={wt('asm.f_code_h', { n: numberText(toNumber(stage?.n)) })}
        maxLength={20}
        autoCorrect={false}
      />
      <DraftText draft={draft} name="name" label={wt('asm.f_name')} maxLength={160} />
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
