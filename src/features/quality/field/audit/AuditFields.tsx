import { useState } from 'react';
import { View } from 'react-native';
import { useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { write } from '@/core/offline/queue';
import { t } from '@/core/texts';
import { Band } from '@/ui/Band';
import { Btn } from '@/ui/Btn';
import { Card } from '@/ui/Card';
import { Err } from '@/ui/Err';
import { Input } from '@/ui/Field';
import { PhotoButtons } from '@/ui/PhotoButtons';
import { preparing } from '@/ui/photos';
import { Screen } from '@/ui/Screen';
import { Muted } from '@/ui/Txt';
import { S } from '@/ui/theme';
import { counts, withAnswers } from '../../model/items';
import { TYPE_LABEL } from '../../model/tables';
import type { InspectionResultReply, InspectionType } from '../../records';
import { AreaChecklist } from '../kit/AreaChecklist';
import { PhotoStrip } from '../kit/PhotoStrip';
import { auditText, useFinish } from '../useFinish';
import { type AuditForm, countFindingPhotos, isBegun, otherPlace, withLocal, writeOf } from './auditForm';
import { type AuditLists, offeredProjects, offeredTypes } from './lists';
import { type EditAudit, PlaceCard } from './PlaceCard';
import { StaleNote } from './StaleNote';

type Props = {
  type: InspectionType;
  form: AuditForm;
  lists: AuditLists;
  pid: number;
  edit: EditAudit;
  onSaved: () => void;
};

const without = <T,>(list: readonly T[], place: number) => list.filter((_, i) => i !== place);

export function AuditFields({ type, form, lists, pid, edit, onSaved }: Props) {
  const { project, items, files, note } = form;
  const [error, setError] = useState('');
  const [isSending, setSending] = useState(false);
  const isPreparing = useLive(preparing) > 0;
  const finish = useFinish('/');
  const projects = offeredProjects(lists, pid);
  const canChangeType = offeredTypes(lists).length > 1 && !isBegun(items);
  const itemPhotos = countFindingPhotos(items);

  async function save() {
    setError('');
    setSending(true);
    try {
      const request = writeOf(
        form,
        projects.find(({ id }) => id === project),
      );
      const written = await write<InspectionResultReply>(request);
      onSaved();
      const place = written.queued ? '' : otherPlace(request, written.results);
      await finish(written, t('Denetim sıraya alındı'), reply =>
        [auditText(reply, counts(items).nok), place].filter(Boolean).join('\n'),
      );
    } catch (failure) {
      setError(messageOf(failure));
    } finally {
      setSending(false);
    }
  }

  const band = (
    <Band
      title={t(TYPE_LABEL[type])}
      sub={t('{n} madde · size atanır, hemen doldurulur', { n: items.length })}
      right={
        canChangeType && (
          <Btn
            small
            kind="onInd"
            title={t('Değiştir')}
            onPress={() => edit(now => ({ ...now, type: '', items: [], code: '' }))}
          />
        )
      }
    />
  );
  return (
    <Screen band={band}>
      {/* What is changed while it is being sent would be lost. */}
      <View style={{ gap: S.md, pointerEvents: isSending ? 'none' : 'auto' }}>
        {lists.stale && <StaleNote />}
        <PlaceCard form={form} lists={lists} projects={projects} edit={edit} />
        <AreaChecklist
          items={items}
          onChange={answers => edit(now => ({ ...now, items: withAnswers(now.items, answers) }))}
          host={{
            type,
            hasProject: project > 0,
            users: lists.users,
            base: lists.today,
            onAddPhotos: (item, picked) => edit(now => withLocal(now, item, local => [...local, ...picked])),
            onRemoveLocal: (item, place) => edit(now => withLocal(now, item, local => without(local, place))),
          }}
        />
        <Card title={t('Fotoğraf')} sub={t('İsteğe bağlı')}>
          <PhotoStrip
            size={110}
            local={files}
            onRemoveLocal={place => edit(now => ({ ...now, files: without(now.files, place) }))}
          />
          <PhotoButtons onPicked={picked => edit(now => ({ ...now, files: [...now.files, ...picked] }))} />
          {itemPhotos > 0 && <Muted>{t('{n} madde fotoğrafı eklendi.', { n: itemPhotos })}</Muted>}
        </Card>
        <Card>
          <Input
            multiline
            label={t('Genel not (isteğe bağlı)')}
            placeholder={t('Genel değerlendirme')}
            value={note}
            onChangeText={text => edit(now => ({ ...now, note: text }))}
          />
          <Err text={error} />
          <Btn block kind="primary" icon="check" title={t('Denetimi kaydet')} disabled={isPreparing} onPress={save} />
        </Card>
      </View>
    </Screen>
  );
}
