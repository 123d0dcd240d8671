import { useState } from 'react';
// biome-ignore lint/plugin: the phone names a position itself, only a group needs this.
import { changedSince, useCreateOnce, wordsReplaced } from '@/core/offline/useCreateOnce';
import { triesOf } from '@/core/offline/useTries';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { TEXTS } from '@/features/parts/material/posForm';
import { Check } from '@/kit/Check';
import { Chips } from '@/kit/Chips';
import type { Option } from '@/kit/choices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { DatePick } from '@/shared/forms/calendar/DatePick';
import { loadBase } from '@/steel/base';
import { idOfForm } from '@/steel/formIds';
import type { SteelBase } from '@/steel/model';
import { coatingName, stepName } from '@/steel/names';
import { posPayload, tagsOf } from '@/steel/position';
import type { PositionForm } from '@/steel/records';
import { saveGroup, savePosition } from '@/steel/save';
import { typeName } from '@/steel/typeList';
import { parsedList } from '@/steel/workSteps';
import { activeTypes, emptyUnit, groupFrom, type NewKind, type NewUnit, numberNames, positionFrom } from './newUnit';

type Props = {
  kind: NewKind;
  base: SteelBase;
  pid: number;
  /** What the list is filtered by; empty without. */
  stage: string;
  type: string;
  onClose: () => void;
  onSaved: () => void;
};

type TextName = { [Name in keyof NewUnit]: NewUnit[Name] extends string ? Name : never }[keyof NewUnit];

/** Makes a position, or a group that follows several parts as one. */
export function NewSheet({ kind, base, pid, stage, type: givenType, onClose, onSaved }: Props) {
  const isGroup = kind === 'group';
  const name = useFormKey(`new ${kind} ${pid}`);
  const { values, isDirty, edit, save, leave } = useDraft(name, emptyUnit(base, stage, givenType), {
    proposed: true,
  });
  const [id] = useState(() => idOfForm(name, isDirty));
  /** A group gets its id from the server. */
  const createOnce = useCreateOnce<string, unknown>(name, isDirty);
  const type = base.types.get(values.type);
  const numbers = numberNames(type);

  async function send() {
    const request = isGroup ? groupRequest() : positionRequest();
    await save(async changes => {
      await request();
      return changes;
    });
    onSaved();
  }

  function positionRequest() {
    const position = positionFrom(id, values, type);
    const tries = triesOf<PositionForm>(name);
    return async () => {
      const sent = tries.unheard();
      const stored = sent.length ? (await loadBase(pid, true)).raw.positions?.find(each => each.id === id) : undefined;
      const latest = stored && { ...posPayload(stored), ...changedSince(sent, position) };
      return tries.send(position, () => savePosition(pid, latest ?? position));
    };
  }

  function groupRequest() {
    const group = groupFrom(values, type);
    const groupsIn = ({ raw }: SteelBase) => raw.groups ?? [];
    return () =>
      createOnce({
        known: groupsIn(base).map(each => each.id),
        body: group,
        send: () => saveGroup(pid, group),
        async find(isMine, sent) {
          const found = groupsIn(await loadBase(pid, true)).find(each => isMine(each.id, each.code));
          if (!found) return undefined;
          const { tags_json, steps_off_json, ...record } = found;
          const stored = { ...record, tags: tagsOf(found), steps_off: parsedList(steps_off_json).map(String) };
          return {
            reply: found,
            amend: () => saveGroup(pid, { ...group, ...stored, ...changedSince(sent, group) }),
            replaced: wordsReplaced(sent, group, stored),
          };
        },
      });
  }

  const text = (name: TextName, label: string, more?: object) => (
    <TextField
      label={label}
      value={values[name]}
      onChangeText={typed => edit({ [name]: typed })}
      style={half}
      {...more}
    />
  );
  const number = (name: keyof typeof numbers) => text(name, numbers[name], { keyboardType: 'decimal-pad' });
  const choice = (name: TextName, label: string, options: Option[]) => (
    <Select
      label={label}
      value={values[name]}
      options={options}
      onChange={chosen => edit({ [name]: chosen })}
      style={half}
    />
  );

  const types = activeTypes(base).map((each): Option => [each.type_key, typeName(each)]);
  const lists = (base.raw.listen ?? []).map(({ id, name }): Option => [id, name ?? '']);
  const stages = base.stages.map(({ code, name }): Option => [String(code), dotted(String(code), name?.slice(0, 18))]);
  const toggle = (key: string) =>
    edit({ off: values.off.includes(key) ? values.off.filter(other => other !== key) : [...values.off, key] });

  return (
    <Sheet
      visible
      title={isGroup ? t('Yeni takip grubu') : t('Yeni poz')}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('Vazgeç'), onPress: () => leave(onClose) },
        { label: t('Kaydet'), primary: true, onPress: send },
      ]}
    >
      <Row>
        {text('no', isGroup ? t('Kod') : t('Poz no'), { autoCapitalize: 'characters', maxLength: TEXTS.pos_no })}
        {text('name', isGroup ? t('Ad') : t('Tanım'))}
        {!isGroup && text('profile', t('Profil'), { maxLength: TEXTS.profile })}
        {choice('type', t('İş türü'), types)}
        {isGroup &&
          choice('coating', t('Kaplama'), [
            ['', t('Proje varsayılanı')],
            ...['boya', 'galvaniz', 'yok'].map((key): Option => [key, coatingName(key)]),
          ])}
      </Row>
      {isGroup ? (
        <Field label={t('Kapsam dışı adımlar')}>
          <Chips
            items={base.cols.map((step): Option => [step.step_key, stepName(step)])}
            value={values.off}
            onChange={toggle}
          />
        </Field>
      ) : (
        <>
          <Row>
            {choice('list', t('Stückliste'), [['', t('Listesiz')], ...lists])}
            {choice('stage', t('Aşama'), [['', t('Aşamasız')], ...stages])}
            {number('count')}
            {number('total')}
            {(type?.unit || 'kg') !== 'kg' && number('kg')}
          </Row>
          <Check label={t('Kesim dahil')} value={values.hasCut} onChange={hasCut => edit({ hasCut })} />
        </>
      )}
      {text('zone', t('Bölge'), { style: undefined })}
      {text('tags', t('Etiketler (virgülle)'), { style: undefined })}
      <Field label={t('Plan')}>
        <Row>
          <DatePick label={t('Başlangıç')} value={values.start} onChange={start => edit({ start })} />
          <DatePick label={t('Bitiş')} value={values.end} min={values.start} onChange={end => edit({ end })} />
        </Row>
      </Field>
    </Sheet>
  );
}
