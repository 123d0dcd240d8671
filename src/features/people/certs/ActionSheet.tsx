import { asSeen } from '@/core/asSeen';
import { reader } from '@/core/data/reader';
import { useData } from '@/core/data/useData';
import { addDays, today } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { type CertGap, gapLine } from '../model/gaps';
import type { GapHost } from './host';

const DAYS = 7;

type Owner = { id: number; name: string; role?: string | null };

const readOwners = reader<{ owners: Owner[] }>({ owners: [] });

/** Who leads the area in question. */
function ownerFor(owners: readonly Owner[], area?: string | null) {
  const leads = area === 'shop' ? ['fabrication_lead'] : ['site_manager', 'site_chief'];
  return (owners.find(({ role }) => leads.includes(role ?? '')) ?? owners[0])?.id ?? 0;
}

type Props = { host: GapHost; row: CertGap; onClose: () => void };

/** Gives a gap to somebody who is to look after it. */
export function ActionSheet({ host, row, onClose }: Props) {
  const { pid, look, send } = host;
  const { key, person_id, name, cert_code, cert_name, area } = row;
  const about = dotted(person_id && name, cert_name);
  const owners = useData(() => api(`/api/certs.php?a=owners&pid=${pid}`).then(readOwners), [pid]);
  const { values, edit, save, leave } = useDraft(
    `certificate action ${pid} ${key}`,
    {
      owner: 0,
      due: addDays(today(), DAYS),
      text: '',
    },
    { proposed: true },
  );
  const { due, text } = values;
  const owner = values.owner || ownerFor(owners.data?.owners ?? [], area);

  async function submit() {
    const body = { cert_code, person_id: person_id ?? 0, area: area ?? '', owner_id: owner, due, text };
    await save(async () => {
      await asSeen({
        shown: row as CertGap | undefined,
        look,
        read: gap => ({ isOpen: !!gap, who: gap?.action?.who ?? '', due: gap?.action?.due ?? '' }),
        wanted: { who: owners.data?.owners.find(({ id }) => id === owner)?.name ?? '', due },
        send: () => send(() => api(`/api/certs.php?a=action&pid=${pid}`, body)),
      });
      return body;
    });
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('cg.dlg_act')}
      sub={about}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('cg.action'), primary: true, onPress: submit }]}
    >
      <Gate q={owners}>
        {({ owners: people }) => (
          <Select
            label={`${wt('cg.f_owner')} *`}
            value={owner}
            options={people.map(({ id, name: who, role }) => [
              id,
              role ? `${who} — ${wt(`role.${role}`) || role}` : who,
            ])}
            onChange={next => edit({ owner: next })}
          />
        )}
      </Gate>
      <DateField min={host.today} label={wt('cg.f_due')} value={due} onChange={next => edit({ due: next })} />
      <TextField
        multiline
        label={wt('cg.f_text')}
        placeholder={`${about} — ${gapLine(row)}`}
        value={text}
        onChangeText={next => edit({ text: next })}
      />
      <TrText style={WT.note}>{wt('cg.act_hint')}</TrText>
    </Sheet>
  );
}
