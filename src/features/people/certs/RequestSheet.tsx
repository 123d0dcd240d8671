import { asSeen } from '@/core/asSeen';
import { addDays, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { certDays } from '@/shared/forms/team/certs';
import { TrText } from '@/ui/TrText';
import type { Candidate, CertGap } from '../model/gaps';
import { requestCert, requestCertUnseen } from '../model/requests';
import type { GapHost } from './host';
import { fieldNames } from './rules';

/** So long it usually takes to get one. */
const DAYS = 14;

const candidatesFor = ({ person_id, name, apply_missing, sub, candidates }: CertGap): Candidate[] =>
  person_id ? [{ person_id, name: name ?? '', apply_missing, sub }] : candidates;

type Props = { host: GapHost; row: CertGap; onClose: () => void };

/** Asks for a certificate that is lacking. Each request may be a purchase: none is made a second time unasked. */
export function RequestSheet({ host, row, onClose }: Props) {
  const { pid, look, send, mayEnterPersonal } = host;
  const { key, person_id, cert_code, cert_name, kind, valid_until, area } = row;
  const candidates = candidatesFor(row);
  const [only] = candidates;
  const { values, edit, save, leave } = useDraft(
    `certificate gap ${pid} ${key}`,
    {
      person: candidates.length === 1 && only ? only.person_id : 0,
      need: (kind === 'soon' && valid_until) || addDays(today(), DAYS),
      from: 'sub' as 'sub' | 'tavik',
      note: '',
      birth_place: '',
      birth_date: '',
    },
    { proposed: true },
  );
  const { person, need, note, birth_place, birth_date } = values;
  const chosen = candidates.find(each => each.person_id === person);
  const missing = chosen?.apply_missing ?? [];
  const from = chosen?.sub ? values.from : 'tavik';

  async function submit() {
    if (!chosen) throw new Error(wt('cg.err_person'));
    const body = { person_id: person, cert_code, needed_by: need, note, from, birth_place, birth_date };
    const request = { ...body, ...((area === 'shop' || area === 'site') && { area }) };
    const reply = await save(async () => {
      const done = await asSeen({
        shown: row as CertGap | undefined,
        look,
        read: gap => ({
          isOpen: !!gap,
          // Of several, whoever has it by now is no candidate any more.
          isDone: person_id ? !!gap?.request?.active : !gap?.candidates.some(each => each.person_id === person),
        }),
        wanted: { isDone: true },
        // Whether a request for one of several has arrived, the gaps needn't tell.
        send: () => send(() => (person_id ? requestCert : requestCertUnseen)(pid, request)),
      });
      return done === null ? {} : done;
    });
    if (reply) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('cg.dlg_req')}
      sub={cert_name}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('cg.request'), primary: true, onPress: submit }]}
    >
      {candidates.length > 1 ? (
        <Select
          label={`${wt('cg.f_person')} *`}
          placeholder={wt('cg.pick')}
          value={person || undefined}
          options={candidates.map(each => [
            each.person_id,
            each.apply_missing.length ? `${each.name} — ${wt('cg.f_missing_short')}` : each.name,
          ])}
          // What was entered belongs to the other one.
          onChange={next => edit({ person: next, birth_place: '', birth_date: '' })}
        />
      ) : (
        <TextField editable={false} label={wt('cg.f_person')} value={chosen?.name ?? ''} />
      )}
      <DateField label={wt('cg.f_need')} value={need} onChange={next => edit({ need: next })} />
      {!!chosen?.sub && (
        <>
          <TrText style={WT.note}>{wt('cg.f_from')}</TrText>
          <SegTabs
            full
            value={from}
            options={[
              ['sub', wt('cg.from_sub', { c: chosen.sub })],
              ['tavik', wt('cg.from_tavik')],
            ]}
            onChange={next => edit({ from: next })}
          />
        </>
      )}
      {missing.length > 0 && !mayEnterPersonal && (
        <TrText style={[WT.text, { color: W.red }]}>{wt('cg.f_apply_warn', { f: fieldNames(missing) })}</TrText>
      )}
      {missing.length > 0 && mayEnterPersonal && (
        <>
          {missing.includes('birth_place') && (
            <TextField
              label={wt('cg.f_bplace')}
              maxLength={120}
              value={birth_place}
              onChangeText={next => edit({ birth_place: next })}
            />
          )}
          {missing.includes('birth_date') && (
            <DateField
              {...certDays()}
              clear
              min="1930-01-01"
              max={host.today}
              label={wt('cg.f_bdate')}
              value={birth_date}
              onChange={next => edit({ birth_date: next })}
            />
          )}
          <TrText style={WT.note}>{wt('cg.f_apply_h')}</TrText>
        </>
      )}
      <TextField
        multiline
        label={wt('cg.f_note')}
        maxLength={500}
        value={note}
        onChangeText={next => edit({ note: next })}
      />
      <TrText style={WT.note}>{wt(from === 'sub' ? 'cg.req_flow_sub' : 'cg.req_flow')}</TrText>
    </Sheet>
  );
}
