import { memo, useDeferredValue, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import type { Option } from '@/kit/choices';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { useStable } from '@/kit/useStable';
import { RowLink } from '@/shared/rich/RowLink';
import { TrText } from '@/ui/TrText';
import type { Person, PoolList } from '../model/records';
import {
  currentProjects,
  isInOrder,
  type PoolCompanyGroup,
  type PoolFilter,
  poolCompany,
  poolGroups,
  type Searchable,
  searchablePool,
} from '../model/rules';
import { kindLine } from './texts';

type Props = {
  list: PoolList;
  /** Whose page was open before. */
  last: number;
  filter: PoolFilter;
  onFilter: (filter: PoolFilter) => void;
  onOpen: (person: number) => void;
};

const FLAGS = { users: 'pl.only_users', bad: 'pl.only_bad', inactive: 'pl.show_inactive', office: 'pl.show_office' };

type Flag = keyof typeof FLAGS;

const pools = new WeakMap<PoolList, Searchable[]>();

/** Put in order once for each reply, also for the way back from somebody's page. */
function poolOf(list: PoolList) {
  const pool = pools.get(list) ?? searchablePool(list);
  pools.set(list, pool);
  return pool;
}

export function PeopleTab({ list, last, filter, onFilter, onOpen }: Props) {
  const open = useStable(onOpen);
  const narrow = (change: Partial<PoolFilter>) => onFilter({ ...filter, ...change });
  const pool = poolOf(list);
  // The keys come first, then the rows.
  const asked = useDeferredValue(filter);
  const groups = useMemo(() => poolGroups(pool, asked), [pool, asked]);
  const trades = useMemo(() => new Set(list.people.map(({ trade }) => trade)), [list.people]);
  const hasOffice = useMemo(() => list.people.some(({ office }) => office), [list.people]);
  const flags = keysOf(FLAGS).filter(flag => flag !== 'office' || hasOffice);
  return (
    <>
      <FilterBar<Flag>
        style={styles.filters}
        search={filter.q}
        onSearch={q => narrow({ q })}
        placeholder={wt('tm2.search')}
        selects={[
          {
            value: filter.trade,
            options: [
              ['', wt('tm2.all_trades')],
              ...list.trades.filter(({ code }) => trades.has(code)).map(({ code, name }): Option => [code, name]),
            ],
            onChange: trade => narrow({ trade }),
          },
          {
            value: filter.company,
            options: [['', wt('pl.all_cos')], ...list.companies.map(({ key, short }): Option => [key, short])],
            onChange: company => narrow({ company }),
          },
        ]}
        chips={flags.map(flag => [flag, wt(FLAGS[flag])] as const)}
        chipValue={flags.filter(flag => filter[flag])}
        onChip={flag => narrow({ [flag]: !filter[flag] })}
      />
      <Panel flush>
        {groups.length ? (
          <Groups {...{ list, last, groups }} onOpen={open} />
        ) : (
          <EmptyList
            none={t('Henüz kimse yok.')}
            noMatch={wt('tm2.none_found')}
            done={null}
            hasAny={list.people.length > 0}
          />
        )}
      </Panel>
    </>
  );
}

type GroupsProps = Pick<Props, 'list' | 'last' | 'onOpen'> & { groups: PoolCompanyGroup[] };

/** One list, however many companies there are: only what is near the window is drawn. */
const Groups = memo(({ list, last, groups, onOpen }: GroupsProps) => {
  const rows = useMemo(() => groups.flatMap(group => [group, ...group.people]), [groups]);
  return (
    <LongRows
      rows={rows}
      isSought={row => 'id' in row && row.id === last}
      draw={row =>
        'id' in row ? (
          <PersonRow key={row.id} person={row} isSought={row.id === last} onOpen={onOpen} />
        ) : (
          <CompanyHead key={row.company} list={list} group={row} />
        )
      }
    />
  );
});

function CompanyHead({ list, group }: { list: PoolList; group: PoolCompanyGroup }) {
  const company = poolCompany(list, group.company);
  return (
    <View style={styles.company}>
      <TrText accessibilityRole="header" style={WT.h2}>
        {company.short}
      </TrText>
      <TrText style={[WT.note, styles.kind]}>
        {dotted(kindLine(company), wt('tm2.n_people', { n: numberText(group.people.length) }))}
      </TrText>
    </View>
  );
}

type RowProps = { person: Person; isSought: boolean; onOpen: (id: number) => void };

const PersonRow = memo(({ person, isSought, onOpen }: RowProps) => {
  const { id, name, trade_name, user, office, active, certs, abs_now } = person;
  const projects = currentProjects(person).map(({ label }) => label);
  const about = dotted(
    trade_name,
    user && wt('pl.user'),
    office && wt('pl.office'),
    !active && wt('pl.inactive'),
    certs.length ? wt('pl.n_certs', { n: certs.length }) : wt('pl.none'),
  );
  const isExpired = certs.some(({ state }) => state === 'expired');
  return (
    <RowLink
      title={name}
      sub={`${about}\n${projects.join(', ') || wt('pl.no_project')}`}
      subLines={4}
      isSought={isSought}
      onPress={() => onOpen(id)}
      style={styles.person}
      right={
        <View style={styles.tags}>
          {!certs.every(isInOrder) && (
            <Tag tone={isExpired ? 'bad' : 'soon'} text={wt(isExpired ? 'tm2.expired' : 'pl.expiring')} />
          )}
          {abs_now && <Tag tone="bad" text={wt(abs_now.kind === 'sick' ? 'tm2.sick' : 'tm2.leave')} />}
        </View>
      }
    />
  );
});

const styles = StyleSheet.create({
  filters: { marginBottom: 0 },
  company: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: 10,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: W.quiet,
  },
  kind: { flexShrink: 1 },
  person: { paddingHorizontal: 16 },
  tags: { alignItems: 'flex-end', gap: 4 },
});
