import { useDeferredValue, useMemo, useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { Counters } from '@/kit/Counters';
import { FilterBar } from '@/kit/FilterBar';
import { NoteBox } from '@/kit/notices';
import { SegTabs } from '@/kit/SegTabs';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { replace } from '@/shell/links/go';
import { resolveHref } from '@/shell/links/resolve';
import { useHere } from '@/shell/nav/route';
import { CertGaps } from './CertGaps';
import { CertificateSheet } from './CertificateSheet';
import { CertTabs, certsHref } from './CertTabs';
import { HolderSheet } from './HolderSheet';
import { Holders } from './Holders';
import type { RegisterHost } from './host';
import { Requirements } from './Requirements';
import { readRegister } from './records';
import { type Filter, holderIn, registerRows, searchable } from './rules';

/** Without `code` the person with all his certificates; empty for a new one. */
type Open = { holder: number; code?: string };

/** Who holds which certificates, in a project or in all of them. */
export default function Certs() {
  const { pid, params } = useHere();
  const dict = useWebDict('cr.', 'cg.', 'role.', 'people.', 'pl.', 'common.');
  const [filter, setFilter] = useState<Filter>(params.f === 'due' || params.f === 'pend' ? params.f : '');
  const [search, setSearch] = useState('');
  const wanted = useDeferredValue(search);
  const [isPool, setPool] = useState(false);
  const [open, show, close] = usePageSheet<Open>(`certificates ${pid}`);
  const [banner, tell] = useNews();

  const pathTo = (action: string, all = isPool) =>
    `/api/certs.php?a=${action}${pid ? `&pid=${pid}` : ''}${all ? '&all=1' : ''}`;
  const query = useData(() => api(pathTo('list')).then(readRegister), [pid, isPool], {
    focus: true,
    offline: pathTo('list'),
  });
  const register = dict.ready ? query.data : null;
  const people = useMemo(() => searchable(register?.people ?? []), [register]);
  const rows = useMemo(() => registerRows(people, filter, wanted), [people, filter, wanted]);

  const changePath = (action: string) => pathTo(action, isPool || !!query.data?.all);
  const page = usePageHost(query, {
    tell,
    post: (action, body) => api(changePath(action), body).then(readRegister),
    take: 'reply',
  });
  const host: RegisterHost | null = register &&
    page && {
      ...page,
      pid,
      pathTo: changePath,
      setTypes: cert_types => query.setData(now => ({ ...(now ?? register), cert_types })),
    };

  /** Whoever searches wants to see what he finds. A filter is about what is missing: the way to it stays. */
  const isWhole = !!pid && !search.trim();
  const toggle = (next: Filter) => setFilter(filter === next ? '' : next);
  const holder = register && open ? holderIn(register, open.holder) : undefined;
  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('cr.title') || ' '} sub={wt('cr.lead')} />}>
        {shown => {
          const { kpi, can, all, projects, requirements } = shown;
          return (
            <>
              <Counters
                value={filter === 'due' ? ['exp', 'soon', 'miss'] : filter}
                items={[
                  ['exp', toNumber(kpi?.expired), wt('cr.k_exp'), true],
                  ['soon', toNumber(kpi?.soon), wt('cr.k_soon'), true],
                  ['miss', toNumber(kpi?.missing), wt('cr.k_miss'), true],
                  ['pend', toNumber(kpi?.pending), wt('cr.k_pend')],
                ]}
                onChange={key => toggle(key === 'pend' ? 'pend' : 'due')}
              />
              {!!can?.audit && <CertTabs value="register" pid={pid} />}
              <FilterBar
                style={{ marginBottom: 0 }}
                selects={[
                  {
                    label: wt('cr.projects'),
                    value: pid || 0,
                    // The address says which.
                    usual: pid || 0,
                    options: [[0, wt('cr.all_proj')], ...projects.map(({ id, label }) => [id, label] as const)],
                    onChange: (next: number) => replace(resolveHref(certsHref('register', next))),
                  },
                ]}
                search={search}
                onSearch={setSearch}
                placeholder={wt('cr.search')}
                others={(filter ? 1 : 0) + (isPool || all ? 1 : 0)}
              >
                <SegTabs
                  value={filter}
                  options={[
                    ['', wt('cr.f_all')],
                    ['due', wt('cr.f_due')],
                    ['pend', wt('cr.f_pend')],
                  ]}
                  onChange={setFilter}
                />
                {!!can?.global && !pid && (
                  <Check label={wt('cr.pool')} value={isPool || !!all} onChange={() => setPool(!isPool && !all)} />
                )}
              </FilterBar>
              {!can?.write && <NoteBox>{wt('cr.ro')}</NoteBox>}
              {isWhole && <CertGaps allAreas isRegister pid={pid} beside={shown} onChange={query.reload} />}
              {isWhole && <Requirements types={shown.cert_types} requirements={requirements} />}
              <Holders register={shown} rows={rows} open={id => show({ holder: id })} />
            </>
          );
        }}
      </DataPage>
      {banner}
      {host && open && holder && open.code === undefined && (
        <HolderSheet host={host} holder={holder} edit={code => show({ holder: holder.id, code })} onClose={close} />
      )}
      {host && open && holder && open.code !== undefined && (
        <CertificateSheet host={host} holder={holder} code={open.code} onClose={close} />
      )}
    </>
  );
}
