import { asNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { NoteBox } from '@/kit/notices';
import { PhotoPick } from '@/kit/PhotoPick';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { PhotoStrip } from '../field/kit/PhotoStrip';
import { WaitingNote } from '../field/kit/WaitingNote';
import type { InspectionsHost } from '../host';
import { numberOf, partLabel, placeOf } from '../list/names';
import { checkValues, conditionsOf } from '../model/measured';
import { FAILURE_TYPES } from '../model/tables';
import type { FailureType, Inspection } from '../records';
import { Checklist } from './Checklist';
import { Conditions, hasConditions } from './Conditions';
import { PartItem } from './PartItem';
import { allOk, partItems } from './rules';
import { useResultSheet } from './useResultSheet';
import { WhenFields } from './WhenFields';

/** Records what the inspection of a part has found. */
export function DoPart({ host, inspection }: { host: InspectionsHost; inspection: Inspection }) {
  const { type, stage_name, stage_cond, instructions, meas } = inspection;
  const sheet = useResultSheet(host, inspection);
  const { form, edit, items, answer } = sheet;
  const { result, failure_type, responsible } = form;

  async function save() {
    if (!result) throw new Error(`${wt('in.pass')} / ${wt('in.fail')}?`);
    checkValues(items);
    const checklist = partItems(items);
    const reply = await sheet.send({ result, checklist, failure_type, responsible, meas: conditionsOf(form.meas) });
    if (!reply) return;
    const { kal, next } = reply;
    host.tell(
      dotted(
        wt(result === 'failed' ? 'in.saved_fail' : 'in.saved'),
        asNumber(kal) === 100 && wt('in.qx_kal100'),
        asNumber(kal) === 0 && wt('in.qx_kal0'),
        !!next && wt('in.qx_next', { s: next.stage, n: next.seq }),
      ),
    );
  }

  const failures = FAILURE_TYPES.map((code): Option<FailureType | ''> => [code, wt(`in.ft.${code}`)]);
  return (
    <Sheet
      visible
      title={dotted(numberOf(inspection), partLabel(inspection))}
      sub={dotted(placeOf(inspection), stage_name)}
      onClose={sheet.close}
      actions={[{ label: wt('in.save'), primary: true, disabled: sheet.isUploading, onPress: save }]}
    >
      {!!instructions && <NoteBox>{instructions}</NoteBox>}
      <WaitingNote result={sheet.waiting} />
      <Checklist
        items={items}
        onAllOk={() => answer(allOk(items), true)}
        onAnswer={(place, given) => answer({ [place]: { ok: given === 'ok' } })}
        more={(item, place) => <PartItem item={item} type={type} change={change => answer({ [place]: change })} />}
      />
      <PhotoPick label={wt('in.photo')} onPicked={picked => sheet.addPhotos(picked)} />
      <PhotoStrip stored={sheet.photos.map(sheet.photoUri)} local={sheet.waitingPhotos()} />
      <SegTabs
        full
        options={[
          ['passed', wt('in.pass')],
          ['failed', wt('in.fail')],
        ]}
        value={result}
        onChange={choice => edit({ result: choice, chosenBy: 'user' })}
      />
      {result === 'failed' && (
        <>
          <Select
            label={wt('in.ftype')}
            value={failure_type}
            options={[['', '—'], ...failures]}
            onChange={code => edit({ failure_type: code })}
          />
          <TextField label={wt('in.resp')} value={responsible} onChangeText={text => edit({ responsible: text })} />
        </>
      )}
      <WhenFields today={sheet.today} begun={form.begun} value={form.when} onChange={when => edit({ when })} />
      <Conditions
        value={form.meas}
        onChange={conditions => edit({ meas: conditions })}
        startsOpen={!!stage_cond || hasConditions(meas)}
        isDraft={hasConditions(host.data.meas_draft)}
      />
      <TextField multiline label={wt('in.note')} value={form.note} onChangeText={note => edit({ note })} />
    </Sheet>
  );
}
