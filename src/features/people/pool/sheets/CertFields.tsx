import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { joinFiles } from '@/shared/forms/attachments';
import { DateField } from '@/shared/forms/calendar/DateField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { PickedFiles } from '@/shared/forms/PickedFiles';
import { certDays } from '@/shared/forms/team/certs';
import { TrText } from '@/ui/TrText';
import { poolMonths } from '../../model/rules';
import { type CertForm, untilOf } from './certForm';

type Props = {
  draft: Pick<Draft<CertForm>, 'values' | 'newer' | 'edit' | 'drop'>;
  /** How long one of this type is valid; 0 for ever. */
  months: number;
  today: string;
};

export function CertFields({ draft: { values, newer, edit, drop }, months, today }: Props) {
  const day = (text?: string | null) => (text == null ? undefined : fmtD(text));
  const isProposed = !values.until || (months > 0 && poolMonths(values.from, values.until) === months);
  return (
    <>
      <TextField label={wt('pl.c_no')} maxLength={200} value={values.no} onChangeText={no => edit({ no })} />
      <NewerNote text={newer.no} onDrop={() => drop(['no'])} />
      <Row>
        <DateField
          {...certDays()}
          clear
          max={`${today.slice(0, 4)}-12-31`}
          style={half}
          label={wt('pl.c_from')}
          value={values.from}
          // The end follows, but one that somebody has chosen.
          onChange={from => edit({ from, ...(!!from && isProposed && { until: null }) })}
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
      <NewerNote text={day(newer.from)} onDrop={() => drop(['from'])} />
      <NewerNote text={day(newer.until)} onDrop={() => drop(['until'])} />
      <TrText style={WT.r}>{months ? wt('people.valid_hint_m', { m: months }) : wt('people.valid_hint')}</TrText>
      <PickedFiles
        label={wt('pl.doc_f')}
        files={values.files}
        // A certificate has one document: the next one takes its place.
        join={(_, picked) => joinFiles([], picked.slice(0, 1))}
        onChange={files => edit({ files })}
      />
    </>
  );
}
