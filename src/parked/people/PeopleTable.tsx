import { type ReactNode, useCallback, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { groupedBy } from '@/core/groupedBy';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/kit/Check';
import { Counters } from '@/kit/Counters';
import type { Option } from '@/kit/choices';
import { FilterBar } from '@/kit/FilterBar';
import { ScrollTable } from '@/kit/ScrollTable';
import { Tag } from '@/kit/Tag';
import type { DataColumn } from '@/kit/tableLines';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { CertChips } from './Certificates';
import type { PeopleList, PeoplePerson } from './records';
import { employerOf, filtered, isOf, nameIn, searchable } from './rules';

/** Stands above the people of a trade. */
type Head = { id: string; title: string };
type Line = Head | PeoplePerson;

const NO_FILTER = { q: '', trade: '', cert: '', inactive: false };

type Props = { list: PeopleList; onOpen: (person: number) => void };

export function PeopleTable({ list, onOpen }: Props) {
  const [filter, setFilter] = useState(NO_FILTER);
  const [group, setGroup] = useState('');
  const narrow = (change: Partial<typeof filter>) => setFilter({ ...filter, ...change });
  const all = useMemo(() => searchable(list), [list]);
  const asked = useDeferredValue(filter);
  const people = useMemo(() => filtered(all, asked), [all, asked]);
  const lines = useMemo(
    () =>
      linesOf(
        list,
        people.filter(person => isOf(person, group)),
      ),
    [list, people, group],
  );
  const columns = useMemo(() => columnsOf(list), [list]);
  const open = useCallback((line: Line) => 'certs' in line && onOpen(line.id), []);

  const counter = (key: string, label: string) =>
    [key, people.filter(person => isOf(person, key)).length, label, key === 'due'] as const;
  const options = (none: string, of: PeopleList['trades']): Option[] => [
    ['', none],
    ...of.map(({ code, name }): Option => [code, name]),
  ];
  return (
    <>
      <Counters
        value={group}
        items={[
          counter('', wt('common.all')),
          counter('tavik_tr', 'TAVIK TR'),
          counter('tavik_de', 'TAVIK DE'),
          counter('sub', wt('people.emp.sub')),
          counter('due', wt('people.cnt_expiring')),
        ]}
        onChange={key => setGroup(key === group ? '' : key)}
      />
      <FilterBar
        style={styles.filters}
        search={filter.q}
        onSearch={q => narrow({ q })}
        placeholder={wt('team.search_ph')}
        selects={[
          {
            value: filter.trade,
            options: options(wt('people.filter_trade'), list.trades),
            onChange: trade => narrow({ trade }),
          },
          {
            value: filter.cert,
            options: options(wt('people.filter_cert'), list.cert_types),
            onChange: cert => narrow({ cert }),
          },
        ]}
      />
      <Check label={wt('people.show_inactive')} value={filter.inactive} onChange={inactive => narrow({ inactive })} />
      <ScrollTable
        columns={columns}
        rows={lines}
        empty={wt(list.people.length ? 'common.empty_filter' : 'people.empty')}
        onRowPress={open}
      />
    </>
  );
}

function linesOf({ trades }: PeopleList, people: readonly PeoplePerson[]): Line[] {
  return [...groupedBy(people, person => person.trade ?? '')].flatMap(([trade, own]) => [
    { id: `trade ${trade}`, title: dotted(nameIn(trades, trade) || wt('people.no_trade'), String(own.length)) },
    ...own,
  ]);
}

function columnsOf({ trades, cert_types }: PeopleList): DataColumn<Line>[] {
  const column = (key: string, width: number, draw: (person: PeoplePerson) => ReactNode): DataColumn<Line> => ({
    key,
    width,
    title: wt(`people.${key}`),
    render: line => ('certs' in line ? draw(line) : key === 'name' && <TrText style={WT.h3}>{line.title}</TrText>),
  });
  return [
    column('name', 140, ({ full_name, active }) => (
      <>
        <TrText style={WT.bodyB}>{full_name}</TrText>
        {!active && <Tag tone="mut" text={wt('people.inactive')} />}
      </>
    )),
    column('employer', 130, employerOf),
    column('trade', 120, ({ trade }) => nameIn(trades, trade)),
    column('certs', 210, ({ certs }) => <CertChips certs={certs} nameOf={code => nameIn(cert_types, code)} />),
    column('projects', 120, ({ projects }) => projects.map(({ number, name }) => number || name).join(', ')),
  ];
}

const styles = StyleSheet.create({ filters: { marginBottom: 0 } });
