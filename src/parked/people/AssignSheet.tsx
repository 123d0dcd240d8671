import { useMemo, useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { openHref } from '@/shell/links/openHref';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { TeamHost } from './host';
import { type PeopleList, readPeople, type TeamReply } from './records';
import { byTrade, employerOf, nameIn } from './rules';

type Props = { host: TeamHost; area: string; onClose: () => void };

/** Takes people of the pool into the team. */
export function AssignSheet({ host, area: opened, onClose }: Props) {
  const { pid, data: team, help, look, send, isBusy, tell } = host;
  const list = useData(() => api('/api/people.php?a=list').then(readPeople));
  const { values, edit, save, leave } = useDraft(`older team assign ${pid}`, { picked: [] as number[] });
  const { picked } = values;
  const [area, setArea] = useState(opened);

  /** Without those whom a colleague has taken in meanwhile. */
  const free = picked.filter(id => !team.members.some(({ person_id }) => person_id === id));
  const areasIn = ({ members }: TeamReply) =>
    Object.fromEntries(
      free.map(id => {
        const member = members.find(({ person_id }) => person_id === id);
        return [id, member && (member.area ?? '')];
      }),
    );

  async function assign() {
    if (!free.length) throw new Error(wt('team.pick'));
    const reply = await save(() =>
      asSeen({
        shown: team,
        look,
        read: areasIn,
        wanted: Object.fromEntries(free.map(id => [id, area])),
        send: left => send('assign', { person_ids: free.filter(id => left.includes(String(id))), area }),
        tell: (id, now) =>
          dotted(now.members.find(({ person_id }) => person_id === Number(id))?.name, wt('team.in_project')),
      }),
    );
    if (reply === undefined) return;
    onClose();
    tell(wt('team.assigned', { n: toNumber(reply?.assigned ?? free.length) }));
  }

  return (
    <Sheet
      visible
      title={wt('team.assign')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('team.assign'), primary: true, disabled: isBusy, onPress: assign }]}
      foot={<TrText style={WT.note}>{wt('people.count', { n: free.length })}</TrText>}
    >
      <SegTabs
        full
        value={area}
        options={['shop', 'site', ''].map(each => [each, help.areaLbl(each)] as const)}
        onChange={setArea}
      />
      <Gate q={list}>
        {people => (
          <>
            <Candidates host={host} list={people} picked={picked} onChange={ids => edit({ picked: ids })} />
            {people.can_write && (
              <MoreLink
                title={wt('team.pool_link')}
                onPress={() =>
                  leave(() => {
                    onClose();
                    openHref('/people.php');
                  })
                }
              />
            )}
          </>
        )}
      </Gate>
    </Sheet>
  );
}

type CandidatesProps = { host: TeamHost; list: PeopleList; picked: number[]; onChange: (ids: number[]) => void };

function Candidates({ host, list, picked, onChange }: CandidatesProps) {
  const { trades, cert_types } = list;
  const [trade, setTrade] = useState('');
  const active = useMemo(() => byTrade(list).filter(person => person.active), [list]);
  const members = host.data.members.flatMap(({ person_id }) => person_id ?? []);
  // The same list while nothing changes: thousands are made ready for the search.
  const shown = useMemo(
    () =>
      active
        .filter(person => !trade || person.trade === trade)
        .map(person => ({
          id: person.id,
          name: person.full_name,
          role: person.trade_name || nameIn(trades, person.trade) || wt('people.no_trade'),
          sub: dotted(
            members.includes(person.id) && wt('team.in_project'),
            employerOf(person),
            ...person.certs.map(({ cert_code, state }) =>
              [nameIn(cert_types, cert_code), state && state !== 'ok' && wt(`people.${state}`)]
                .filter(Boolean)
                .join(' '),
            ),
          ),
        })),
    [active, trade, host.data],
  );
  return (
    <>
      <Select
        value={trade}
        options={[
          ['', wt('team.all_trades')],
          ...trades
            .filter(({ code }) => active.some(person => person.trade === code))
            .map(({ code, name }): Option => [code, name]),
        ]}
        onChange={setTrade}
      />
      {shown.length ? (
        <PeoplePicker
          inOrder
          people={shown}
          value={picked}
          lock={members}
          placeholder={wt('team.search_ph')}
          nameOf={id => active.find(person => person.id === id)?.full_name}
          onChange={onChange}
        />
      ) : (
        <TrText style={WT.note}>{wt('team.no_match')}</TrText>
      )}
    </>
  );
}
