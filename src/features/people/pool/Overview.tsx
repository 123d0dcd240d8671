import { useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PoolList } from '../model/records';
import { isInOrder, isSub, type PoolFilter, poolCompanyKey } from '../model/rules';
import { CompaniesTab } from './CompaniesTab';
import { ExpiryTab } from './ExpiryTab';
import type { PoolHost } from './host';
import { PeopleTab } from './PeopleTab';
import { RequestsTab } from './RequestsTab';
import { TypesTab } from './TypesTab';

type Props = {
  host: PoolHost;
  tab: string;
  onTab: (tab: string) => void;
  filter: PoolFilter;
  onFilter: (filter: PoolFilter) => void;
  /** Whose page was open before. */
  last: number;
};

export function Overview({ host, tab, onTab, filter, onFilter, last }: Props) {
  const { data: list } = host;
  const [isOpen, setOpen] = useState(false);
  const counts = useMemo(() => countsOf(list, filter.office), [list, filter.office]);
  const own = list.companies.filter(({ kind }) => kind === 'own').map(({ short }) => short);
  const open = list.requests.filter(({ status }) => status === 'open');
  const tile = (label: string, count: number, sub: string, bad = false) => ({
    label: wt(label),
    main: [[numberText(count)]] as const,
    bad: bad && count > 0,
    subs: [{ t: sub }],
  });
  return (
    <>
      <Tabs
        tight
        options={[
          ['ppl', wt('pl.t_people')],
          ['co', wt('pl.t_cos'), list.companies.length],
          ['exp', wt('pl.t_exp'), counts.bad, counts.bad > 0],
          ['types', wt('pl.t_types'), list.cert_types.length],
          ['req', wt('pl.t_req'), open.length],
        ]}
        value={tab}
        onChange={onTab}
      />
      {tab === 'ppl' && (
        <KpiGrid
          line
          style={{ marginBottom: 0 }}
          items={[
            tile('pl.k_people', counts.all, wt('pl.k_people_s', { n: numberText(counts.users) })),
            tile('pl.k_bad', counts.bad, wt('pl.k_bad_s'), true),
            tile('pl.k_wait', counts.waiting, wt('tm2.c_certs')),
            tile('pl.k_own', counts.all - counts.subs, own.join(' + ')),
            tile('pl.k_sub', counts.subs, wt('pl.k_sub_s', { n: list.companies.length - own.length })),
          ]}
        />
      )}
      {tab === 'ppl' && <PeopleTab {...{ list, last, filter, onFilter }} onOpen={host.show} />}
      {tab === 'co' && <CompaniesTab host={host} />}
      {tab === 'exp' && <ExpiryTab host={host} />}
      {tab === 'types' && <TypesTab host={host} />}
      {tab === 'req' && <RequestsTab host={host} />}
      <Row>
        <Button sm kind="ghost" aria-expanded={isOpen} title={t('Açıklama')} onPress={() => setOpen(!isOpen)} />
        {isOpen && <TrText style={WT.text}>{wt('pl.lead')}</TrText>}
      </Row>
    </>
  );
}

/** Of those who haven't left. */
function countsOf({ people }: PoolList, withOffice: boolean) {
  const counted = people.filter(({ active, office }) => active && (withOffice || !office));
  const count = (isOne: (person: (typeof counted)[number]) => unknown) => counted.filter(isOne).length;
  return {
    all: counted.length,
    users: count(({ user }) => user),
    subs: count(person => isSub(poolCompanyKey(person))),
    bad: count(({ certs }) => !certs.every(isInOrder)),
    waiting: count(({ certs }) => certs.some(({ ok }) => !ok)),
  };
}
