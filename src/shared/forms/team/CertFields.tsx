import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { joinFiles } from '../attachments';
import { DateField } from '../calendar/DateField';
import { DraftText } from '../DraftText';
import { newerNotes } from '../newerNotes';
import { PickedFiles } from '../PickedFiles';
import { type CertForm, certDays, untilOf } from './certs';

type Props = {
  draft: DraftFields<CertForm>;
  /** How long one of this type is valid; 0 for ever. */
  months: number;
  today: string;
};

export function CertFields({ draft, months, today }: Props) {
  const { values, edit } = draft;
  const { from, note, files } = values;
  const newer = newerNotes(draft);
  const day = (text: string | null) => (text === null ? undefined : fmtD(text));
  return (
    <>
      <DraftText draft={draft} name="no" label={wt('pl.c_no')} maxLength={200} />
      <Row>
        <DateField
          {...certDays()}
          clear
          max={`${today.slice(0, 4)}-12-31`}
          style={half}
          label={wt('pl.c_from')}
          value={from}
          onChange={next => {
            // An end that followed from the last day of issue follows from the new one.
            const isFollowing = values.until === untilOf({ from, until: null }, months);
            edit({ from: next, ...(isFollowing && { until: null }) });
          }}
        />
        <DateField
          {...certDays()}
          clear
          style={half}
          label={wt('pl.c_until')}
          value={untilOf(values, months)}
          onChange={until => edit({ until })}
        />
      </Row>
      {newer('from', day)}
      {newer('until', day)}
      <TrText style={WT.note}>{months ? wt('people.valid_hint_m', { m: months }) : wt('people.valid_hint')}</TrText>
      <PickedFiles
        label={wt('pl.doc_f')}
        files={files}
        // A certificate has one document: the next one takes its place.
        join={(_, picked) => joinFiles([], picked.slice(0, 1))}
        onChange={next => edit({ files: next })}
      />
      {note !== undefined && (
        <>
          <TextField
            multiline
            label={wt('common.note')}
            maxLength={255}
            value={note}
            onChangeText={typed => edit({ note: typed })}
          />
          {newer('note')}
        </>
      )}
    </>
  );
}
