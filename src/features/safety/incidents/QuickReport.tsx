import { useRef } from 'react';
import { isSame } from '@/core/isSame';
import { forgetKey, newKey } from '@/core/newKey';
import { dated } from '@/core/offline/dated';
// biome-ignore lint/plugin: its photos follow it, and whoever has reported something can't change it any more.
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { NoteBox } from '@/kit/notices';
import { PhotoPick } from '@/kit/PhotoPick';
import { Sheet } from '@/kit/Sheet';
import { Thumbs } from '@/ui/Thumbs';
import type { SafetyHost } from '../host';
import { elsewhere, type SafetySet } from '../requests';
import { addPhotos } from './addPhotos';
import { QuickFields } from './QuickFields';
import { emptyReport, reportBody } from './quick';

type Props = { host: SafetyHost; onClose: () => void };

/** A hazard or an accident, reported on the spot by whoever keeps no records. */
export function QuickReport({ host, onClose }: Props) {
  const { data: set, look, send, show } = host;
  const { pid, scope } = set.view;
  const name = useFormKey(`safety report ${pid}`);
  const { values, since, isDirty, edit, drop, leave, sending } = useDraft(name, emptyReport(pid || scope));
  const createOnce = useCreateOnce<number, SafetySet | undefined>(name, isDirty);
  const { photos, stored, project_id } = values;
  // A photo takes a while to prepare: by then there may be others.
  const latest = useRef(photos);
  latest.current = photos;

  /** The same report keeps its key until an answer has come, also on the next day. One that was changed is looked for. */
  async function report() {
    if (!values.description.trim()) throw new Error(wt('hse.err_desc'));
    const body = reportBody(values);
    const text = dated(body.description, since);
    return createOnce({
      known: set.incidents.map(({ id }) => id),
      body: { body, text },
      async send() {
        const reply = await send('report', { ...body, description: text, client_key: newKey(name, body) });
        forgetKey(name);
        return reply;
      },
      async find(isMine, sent) {
        const last = sent.at(-1)?.body;
        if (!last || isSame(last, body)) return undefined;
        const there = elsewhere(set, { date: set.today, project_id: last.project_id }) ?? look;
        const now = await there();
        const own = now.incidents.find(each => each.created_by === now.me && isMine(each.id, each.description));
        return own && { reply: { ...now, id: own.id } };
      },
    });
  }

  async function submit() {
    let reply = stored ? set : await report();
    const id = stored || reply?.id;
    if (!reply || !id) return;
    if (photos.length) {
      // From now on only they are missing.
      edit({ stored: id });
      reply = (await addPhotos(host, { id, files: photos, before: [] })) ?? reply;
    }
    drop();
    show('incident', { ...reply, id }, { date: set.today, project_id });
  }

  return (
    <Sheet
      visible
      title={wt('hse.dlg_quick')}
      sub={wt('hse.q_hint')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('hse.q_send'), icon: 'send', primary: true, onPress: () => sending(submit()) }]}
    >
      {stored ? (
        <NoteBox>{t('Bildirim kaydedildi, yalnızca fotoğraflar eksik.')}</NoteBox>
      ) : (
        <QuickFields set={set} values={values} onChange={edit} />
      )}
      <PhotoPick label={wt('hse.photos')} onPicked={picked => edit({ photos: [...latest.current, ...picked] })} />
      <Thumbs
        photos={photos.map(photo => ({
          uri: photo.uri,
          onRemove: () => edit({ photos: photos.filter(other => other !== photo) }),
        }))}
      />
    </Sheet>
  );
}
