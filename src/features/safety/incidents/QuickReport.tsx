import { useRef } from 'react';
import { forgetKey, newKey } from '@/core/newKey';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { PhotoPick } from '@/kit/PhotoPick';
import { Sheet } from '@/kit/Sheet';
import { Thumbs } from '@/ui/Thumbs';
import type { Desk } from '../desk';
import { askSafety } from '../requests';
import { addPhotos } from './addPhotos';
import { QuickFields } from './QuickFields';
import { emptyReport, reportBody } from './quick';

type Props = { desk: Desk; onClose: () => void };

/** A hazard or an accident, reported on the spot by whoever keeps no records. */
export function QuickReport({ desk, onClose }: Props) {
  const { set, change, show } = desk;
  const { pid, scope } = set.view;
  const name = `safety report ${pid}`;
  const { values, edit, drop, leave } = useDraft(name, emptyReport(pid || scope));
  const { photos, stored, project_id } = values;
  // A photo takes a while to prepare: by then there may be others.
  const latest = useRef(photos);
  latest.current = photos;

  /** The same report keeps its key until an answer has come. */
  async function report() {
    if (!values.description.trim()) throw new Error(wt('hse.err_desc'));
    const body = reportBody(values);
    const client_key = newKey(name, body);
    const reply = await change(view => askSafety(view, 'report', { ...body, client_key }));
    forgetKey(name);
    return reply;
  }

  async function send() {
    let reply = stored ? set : await report();
    const id = stored || reply?.id;
    if (!reply || !id) return;
    if (photos.length) {
      // From now on only they are missing.
      edit({ stored: id });
      reply = (await addPhotos(desk, { id, files: photos, before: [] })) ?? reply;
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
      actions={[{ label: wt('hse.q_send'), icon: 'send', primary: true, onPress: send }]}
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
