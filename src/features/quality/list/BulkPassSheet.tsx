import { useState } from 'react';
import { say } from '@/core/dialogs';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { session } from '@/core/session/session';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import { TrText } from '@/ui/TrText';
import { type InspectionsHost, inspectionPath } from '../host';
import { conditionsOf } from '../model/measured';
import type { Inspection, InspectionList } from '../records';
import { shortList } from './names';
import { useMany } from './useMany';

type Reply = Partial<InspectionList> & { n: number; skipped?: string[] | null; next?: number | null };

/** Passes many parts at once, with the photos and the instrument that they share. */
export function BulkPassSheet({ host, inspections }: { host: InspectionsHost; inspections: Inspection[] }) {
  const { data: list, isMine, closeSheet } = host;
  const ready = inspections.filter(({ can_do, status, is_area }) => can_do && status === 'open' && !is_area);
  const ids = ready.map(({ id }) => id);
  const { rows, deal } = useMany(host, ready);
  const [project, ...otherProjects] = new Set(ready.map(({ project_id }) => project_id));
  const name = `inspections passed ${ids}`;
  const { values, edit, save } = useDraft(
    name,
    {
      photos: [] as string[],
      instr: list.meas_draft?.instr ?? '',
      note: '',
    },
    { proposed: true },
  );
  const [isUploading, setUploading] = useState(false);
  const leave = useLeaveScreen();

  async function pass() {
    if (otherProjects.length) throw new Error(wt('in.qx_one_project'));
    const { photos, note, instr } = values;
    const common = { photos, note, meas: conditionsOf({ instr }), mine: isMine };
    const done_by = session.read().me?.user.name;
    const reply = await save(() =>
      deal(
        () => ({ status: 'passed', done_by, result_note: note.trim() }),
        left => api<Reply>(inspectionPath(host, 'bulk_pass'), { ids: left.map(({ id }) => id), ...common }),
      ),
    );
    if (!reply) return;
    const { n, skipped, next, ...latest } = reply;
    host.deselect(ids);
    host.merge(latest);
    closeSheet();
    const names = skipped ?? [];
    say(
      dotted(
        wt('in.qx_bulk_done', { n }),
        names.length > 0 && `${wt('in.qx_skipped', { n: names.length })}: ${names.slice(0, 3).join(', ')}`,
        !!next && wt('in.qx_next_n', { n: next }),
      ),
    );
  }

  return (
    <Sheet
      visible
      title={wt('in.qx_bulk_pass_t', { n: rows.length })}
      sub={shortList(rows, 8)}
      onClose={() => leave(closeSheet)}
      actions={[{ label: wt('in.qx_bulk_pass'), primary: true, disabled: isUploading || !rows.length, onPress: pass }]}
    >
      <NoteBox>{wt('in.qx_bulk_hint')}</NoteBox>
      {values.photos.length > 0 && (
        <TrText aria-live="polite" style={WT.text}>
          {wt('in.n_photo', { n: values.photos.length })}
        </TrText>
      )}
      <StoredPhotos
        label={wt('in.photo')}
        of={name}
        path={`/api/inspections.php?a=upload_lot&project=${project}`}
        photos={values.photos}
        onChange={photos => edit({ photos })}
        onUploading={setUploading}
      />
      <TextField label={wt('in.qx_instr')} value={values.instr} onChangeText={instr => edit({ instr })} />
      <TextField
        multiline
        label={wt('in.note')}
        placeholder={wt('in.qx_bulk_note_ph')}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
    </Sheet>
  );
}
