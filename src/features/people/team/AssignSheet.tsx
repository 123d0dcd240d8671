import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { AlertBox, NoteBox } from '@/kit/notices';
import { PeoplePicker, type Person } from '@/kit/PeoplePicker';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { openHref } from '@/shell/links/openHref';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { certEnd, certState } from './CertLines';
import type { TeamHost } from './host';
import { type Candidate, type Candidates, readCandidates, type TeamArea, type TeamData } from './records';
import {
  type AreaChoice,
  areaName,
  companyName,
  placeAfter,
  placeWarning,
  teamArea,
  teamFilter,
  teamWarnings,
  typeName,
} from './rules';

type Props = { host: TeamHost; area: TeamArea; onClose: () => void };

/** Takes people of the pool into the team; what speaks against somebody is asked once. */
export function AssignSheet({ host, area: opened, onClose }: Props) {
  const { pid, data, look, send, tell, isBusy } = host;
  const { can, trades } = data;
  const list = useData(() => api(`/api/team.php?a=list&pid=${pid}`).then(readCandidates), [pid]);
  const { values, edit, leave, save } = useDraft(`team assign ${pid} ${opened}`, {
    picked: [] as number[],
    area: opened as AreaChoice,
  });
  const { picked } = values;
  const [area, setArea] = useState(values.area);
  const [trade, setTrade] = useState('');
  const [onlyNew, setOnlyNew] = useState(true);
  const [office, setOffice] = useState(false);
  /** He has been shown what speaks against those whom he has picked. */
  const [isWarned, setWarned] = useState(false);

  const nameOf = (code: string) => typeName(data, code);
  const people = list.data?.people ?? [];
  const warningsOf = (person?: Candidate) => {
    if (!person) return [];
    const before = places.get(person.id);
    const leaves = placeWarning(before, placeAfter(can.areas, before, area));
    return [...(leaves ? [leaves] : []), ...teamWarnings(person, area, list.data?.area_cos ?? {}, nameOf)];
  };
  const places = useMemo(() => placesIn(data), [data]);
  const areasIn = (team: typeof data) => {
    const now = placesIn(team);
    return Object.fromEntries(picked.map(id => [id, now.get(id)]));
  };
  /** Where each of them is then. */
  const wanted = Object.fromEntries(picked.map(id => [id, placeAfter(can.areas, places.get(id), area)]));
  const warned = picked.flatMap(id => {
    const person = people.find(each => each.id === id);
    const own = warningsOf(person);
    return own.length ? [`${person?.name}: ${own.join(' · ')}`] : [];
  });

  async function assign() {
    if (!picked.length) throw new Error(wt('tm2.pick'));
    if (warned.length && !isWarned) return setWarned(true);
    // Should they wait, it is for this area.
    edit({ area });
    const reply = await save(() =>
      asSeen({
        shown: data,
        look,
        read: areasIn,
        wanted,
        send: left => {
          const person_ids = picked.filter(id => left.includes(String(id)));
          return send<{ assigned?: number; access?: number }>('assign', { person_ids, area });
        },
        tell(id, now) {
          const place = placesIn(now).get(Number(id));
          const news = place ? inTeam(place) : wt('tm2.removed');
          return `${people.find(each => each.id === Number(id))?.name}: ${news}`;
        },
      }),
    );
    if (reply === undefined) return;
    const access = toNumber(reply?.access);
    tell(
      [
        wt('tm2.assigned', { n: toNumber(reply?.assigned ?? picked.length) }),
        access && wt('tm2.access_n', { n: access }),
      ]
        .filter(Boolean)
        .join(' '),
    );
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('tm2.assign_t', { a: areaName(area) })}
      onClose={() => leave(onClose)}
      actions={[
        {
          label: wt(isWarned ? 'tm2.w_go' : 'tm2.assign'),
          primary: true,
          disabled: isBusy || !list.data,
          onPress: assign,
        },
      ]}
      foot={isWarned && <Warnings texts={warned} />}
    >
      {can.areas.length === 2 ? (
        <SegTabs
          full
          value={area}
          options={(['shop', 'site', 'both'] as const).map(each => [each, areaName(each)])}
          onChange={next => {
            setArea(next);
            setWarned(false);
          }}
        />
      ) : (
        <TrText style={WT.text}>{wt('tm2.area_sel', { a: areaName(area) })}</TrText>
      )}
      <Gate q={list}>
        {candidates => (
          <>
            <Select
              label={wt('tm2.c_trade')}
              value={trade}
              options={[
                ['', wt('tm2.all_trades')],
                ...trades
                  .filter(({ code }) => candidates.people.some(person => person.trade === code))
                  .map(({ code, name }): Option => [code, name]),
              ]}
              onChange={setTrade}
            />
            <Check label={wt('tm2.only_new')} value={onlyNew} onChange={setOnlyNew} />
            {candidates.people.some(person => person.office) && (
              <Check label={wt('pl.show_office')} value={office} onChange={setOffice} />
            )}
            <People
              {...{ candidates, places, picked, nameOf, warningsOf }}
              filter={{ trade, onlyNew, office, picked }}
              onChange={ids => {
                edit({ picked: ids });
                setWarned(false);
              }}
            />
          </>
        )}
      </Gate>
      <NoteBox>{wt('tm2.assign_h')}</NoteBox>
      {!!can.pool && (
        <MoreLink
          title={wt('tm2.pool_link')}
          onPress={() =>
            leave(() => {
              onClose();
              openHref('/people.php');
            })
          }
        />
      )}
    </Sheet>
  );
}

const placesIn = ({ members }: TeamData) => new Map(members.map(({ person_id, area }) => [person_id, teamArea(area)]));

/** In view wherever the list stands: the next press assigns them all the same. */
const Warnings = ({ texts }: { texts: string[] }) => (
  <ScrollView style={styles.warnings}>
    <AlertBox title={wt('tm2.w_title', { n: texts.length })}>{`\n${texts.join('\n')}\n${wt('tm2.w_again')}`}</AlertBox>
  </ScrollView>
);

type PeopleProps = {
  candidates: Candidates;
  filter: Parameters<typeof teamFilter>[1];
  picked: number[];
  onChange: (ids: number[]) => void;
  nameOf: (code: string) => string;
  /** By person. */
  places: Map<number, AreaChoice>;
  warningsOf: (person?: Candidate) => string[];
};

const inTeam = (place?: AreaChoice) => `${wt('tm2.in_project')}${place ? `: ${areaName(place)}` : ''}`;

function People({ candidates, filter, picked, onChange, nameOf, places, warningsOf }: PeopleProps) {
  const { people } = candidates;
  const { trade, onlyNew, office } = filter;
  const byId = useMemo(() => new Map(people.map(person => [person.id, person])), [people]);
  // The same list at every tick: thousands are made ready for the search.
  const shown = useMemo(
    () =>
      teamFilter(people, filter).map(
        (person): Person => ({
          id: person.id,
          name: person.name,
          role: person.trade_name,
          sub: [
            dotted(companyName(person), person.in && inTeam(places.get(person.id)), person.office && wt('pl.office')),
            ...person.certs.map(cert => dotted(nameOf(cert.code), certState(cert.state), certEnd(cert))),
            !person.certs.length && wt('tm2.no_certs'),
          ]
            .filter(Boolean)
            .join('\n'),
        }),
      ),
    [people, places, trade, onlyNew, office],
  );
  if (!shown.length) return <TrText style={WT.note}>{wt('tm2.none_found')}</TrText>;
  return (
    <PeoplePicker
      people={shown}
      value={picked}
      placeholder={wt('tm2.search')}
      nameOf={id => byId.get(id)?.name}
      more={id => {
        const own = warningsOf(byId.get(id));
        return own.length > 0 && <TrText style={[WT.note, { color: W.red }]}>{own.join('\n')}</TrText>;
      }}
      onChange={onChange}
    />
  );
}

const styles = StyleSheet.create({ warnings: { flexGrow: 0, maxHeight: 170 } });
