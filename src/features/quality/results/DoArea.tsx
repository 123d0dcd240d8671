import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { NoteBox } from '@/kit/notices';
import { PhotoPick } from '@/kit/PhotoPick';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { Finding } from '../field/kit/Finding';
import { PhotoStrip } from '../field/kit/PhotoStrip';
import { WaitingNote } from '../field/kit/WaitingNote';
import type { InspectionsHost } from '../host';
import { numberOf, placeOf, subjectOf } from '../list/names';
import { type Answer, answerChange, answerOf, counts } from '../model/items';
import type { Inspection } from '../records';
import { Checklist } from './Checklist';
import { areaItems, openOk } from './rules';
import { useResultSheet } from './useResultSheet';
import { WhenFields } from './WhenFields';

/** Records what the audit of a place has found. */
export function DoArea({ host, inspection }: { host: InspectionsHost; inspection: Inspection }) {
  const { type, project_id, instructions } = inspection;
  const sheet = useResultSheet(host, inspection);
  const { form, today, edit, items, answer, photoUri, addPhotos } = sheet;
  const { ok, nok, na, open } = counts(items);
  const hasProject = !!project_id;
  const setting = { type, hasProject, base: today };

  function give(place: number, given: Answer) {
    const item = items[place];
    const isTakenBack = given === 'na' && item?.na;
    if (item) answer({ [place]: answerChange(item, isTakenBack ? null : given, setting) });
  }

  async function save() {
    if (!items.some(answerOf)) throw new Error(wt('in.need_one'));
    const reply = await sheet.send({ checklist: areaItems(items, hasProject, today) });
    if (!reply) return;
    const { status, ncr, hse_incident_id } = reply;
    host.tell(
      status === 'failed'
        ? dotted(
            wt('in.saved_area_fail', { n: nok }),
            !!ncr && wt('in.n_ncr', { n: ncr }),
            !!hse_incident_id && wt('in.hse_rec'),
          )
        : wt('in.saved'),
    );
  }

  return (
    <Sheet
      visible
      title={dotted(numberOf(inspection), subjectOf(inspection))}
      sub={placeOf(inspection)}
      onClose={sheet.close}
      actions={[{ label: wt('in.save'), primary: true, disabled: sheet.isUploading, onPress: save }]}
    >
      {!!instructions && <NoteBox>{instructions}</NoteBox>}
      <WaitingNote result={sheet.waiting} />
      <Checklist
        na
        items={items}
        sub={dotted(
          `${ok} ${wt('in.ok')}`,
          `${nok} ${wt('in.nok')}`,
          `${na} ${wt('in.na')}`,
          `${open} ${wt('in.left')}`,
        )}
        onAllOk={() => answer(openOk(items))}
        onAnswer={give}
        more={(item, place) =>
          answerOf(item) === 'nok' && (
            <Finding
              item={item}
              index={place}
              change={change => answer({ [place]: change })}
              host={{
                ...setting,
                users: host.data.users,
                photoUri,
                onAddPhotos: (at, picked) => addPhotos(picked, at),
              }}
            />
          )
        }
      />
      <PhotoPick label={wt('in.photo')} onPicked={picked => addPhotos(picked)} />
      <PhotoStrip stored={sheet.photos.map(photoUri)} local={sheet.waitingPhotos()} />
      <WhenFields today={today} begun={form.begun} value={form.when} onChange={when => edit({ when })} />
      <TextField multiline label={wt('in.note')} value={form.note} onChangeText={note => edit({ note })} />
    </Sheet>
  );
}
