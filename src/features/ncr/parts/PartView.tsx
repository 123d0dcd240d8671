import { View } from 'react-native';
import { attempt } from '@/core/attempt';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { FactLine } from '@/kit/Fact';
import { NoteBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import { hasCtl, hasStart, partState, photoGroups, stageName } from '../model/parts';
import type { NcrMulti, NcrPart, NcrRecord } from '../records';
import { Heading } from '../sheet/Heading';
import { AddPartPhotos, PartPhotos } from './PartPhotos';
import { rightsOn } from './rules';
import { type PartWork, SIDES, type Side } from './usePart';

type Props = { record: NcrRecord; multi: NcrMulti; part: NcrPart; work: PartWork };

export function PartView({ record, multi, part, work }: Props) {
  const { draft, hasNote, setStage, removePhoto } = work;
  const { stage, rej, photos, note } = part;
  const may = rightsOn(record);
  const state = partState(part, multi);
  const isAccepted = state === 'ok';
  const isWaiting = state === 'wait';
  const isRepair = !isAccepted && !isWaiting;
  const canCheck = isWaiting && may.check;
  const needsStart = isRepair && stage <= 0;
  const s = stageName(multi.stages[stage]);

  // What the next photo would show.
  const side: Side = isWaiting ? 'k' : needsStart ? 'b' : 'a';
  const photoTitle = { k: wt('ncr.ph_add_k'), b: wt('ncr.ph_add0'), a: wt('ncr.ph_add_st', { s }) }[side];
  const buttons = canCheck || (isRepair && may.work) ? { camera: photoTitle, library: t('Galeriden') } : {};
  return (
    <>
      <NoteBox>{isRepair ? wt('ncr.ck_fixing', { s }) : isWaiting ? wt('ncr.ps.wait') : accepted(part)}</NoteBox>
      {rej && !isAccepted && (
        <TrText style={[WT.text, { color: W.red }]}>
          {`${wt('ncr.ps.rej_before')}: ${dotted(rej.note && `"${rej.note}"`, rej.by)}`}
        </TrText>
      )}
      {may.work && !isAccepted && (
        <Select
          label={wt('ncr.ck_stage')}
          value={stage}
          options={multi.stages.map((each, i) => [i, stageName(each)] as const)}
          onChange={next => next !== stage && attempt(setStage(next))}
        />
      )}
      {photoGroups(part, multi).map(({ key, caption, photos: own }) => (
        <View key={key} style={{ gap: 6 }}>
          <Heading>{`${caption} (${own.length})`}</Heading>
          <PartPhotos photos={own} mayRemove={may.remove} onRemove={removePhoto} />
        </View>
      ))}
      {!photos.length && <TrText style={WT.note}>{wt('ncr.ph_none')}</TrText>}
      {needsStart && !hasStart(part) && <NoteBox>{wt('ncr.ph_need0')}</NoteBox>}
      {canCheck && !hasCtl(part) && <NoteBox>{wt('ncr.ph_needk')}</NoteBox>}
      {/* Photos that are still to be sent show wherever the part stands by now. */}
      {SIDES.map(each => (
        <AddPartPhotos key={each} work={work} side={each} {...(each === side && buttons)} />
      ))}
      {may.note && (isRepair || hasNote) ? (
        <DraftText draft={draft} name="note" multiline label={wt('ncr.ck_defect_note')} maxLength={2000} />
      ) : (
        !!note && <FactLine label={wt('ncr.ck_defect_note')} value={note} />
      )}
      {canCheck && (
        <TextField
          multiline
          maxLength={500}
          label={wt('ncr.ck_note')}
          placeholder={wt('ncr.ck_note_ph')}
          value={draft.values.answer}
          onChangeText={answer => draft.edit({ answer })}
        />
      )}
      {isWaiting && !may.check && <TrText style={WT.note}>{wt('ncr.ck_ro')}</TrText>}
    </>
  );
}

function accepted({ chk_by, chk_at, chk_note }: NcrPart): string {
  const done = wt('ncr.ck_done_by', { n: chk_by ?? '', d: fmtD(chk_at) });
  return chk_note ? `${done} — "${chk_note}"` : done;
}
