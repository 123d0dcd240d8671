import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { sum, toNumber } from '@/core/figures';
import { useLeaveScreen } from '@/core/leaving';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { Tabs } from '@/kit/Tabs';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { useBackKey } from '@/shell/nav/useBackKey';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { CustomerList } from './CustomerList';
import { NewCustomer } from './NewCustomer';
import { euro } from './rules';
import { StoredCustomer } from './StoredCustomer';
import { Summary } from './Summary';
import { useRegister } from './useRegister';

/** The companies that projects are built for. */
export default function Customers() {
  const { params } = useRoute();
  const dict = useWebDict('cu.', 'common.');
  const [news, tell] = useNews();
  const register = useRegister(tell);
  const [search, setSearch] = useState('');
  const leave = useLeaveScreen();
  const { data } = register.list;
  // Like a sheet's, a form that waits for a line is opened again by the shell, and the next one begins empty.
  const [added, add, closeNew] = usePageSheet<object>('new customer');
  const isNew = !!added && !!data?.can_write;
  const tab = !isNew && params.tab === 'sum' ? 'sum' : 'cli';
  const id = isNew || tab === 'sum' ? 0 : Number(params.id) || 0;
  /** A link led straight to a customer: the way back is where the link stands. */
  const isLinked = useLinkRef(!!id);
  /** The one that was open: the list comes back at its row, until it is searched. */
  const last = useRef(0);
  if (id) last.current = id;

  function show(next: { tab?: string; id?: string }) {
    closeNew();
    isLinked.current = false;
    router.setParams({ tab: undefined, id: undefined, ...next });
  }
  const open = (id: number) => show({ id: String(id) });
  const close = () => show({});
  const back = () => leave(close);
  useBackKey(isNew || (id && !isLinked.current) ? back : undefined);

  function openNew() {
    close();
    add({});
  }

  return (
    <>
      <DataPage
        q={register.list}
        dict={dict}
        onRefresh={register.refresh}
        head={
          <PageHead
            title={wt('cu.title') || ' '}
            right={
              dict.ready &&
              !!data?.can_write &&
              tab === 'cli' &&
              !isNew && (
                <Button kind={id ? undefined : 'pri'} icon="plus" title={wt('cu.new')} onPress={() => leave(openNew)} />
              )
            }
          />
        }
      >
        {({ customers, can_money }) => {
          const total = can_money && register.summary.data;
          return (
            <>
              <KpiGrid
                line
                style={{ marginBottom: 0 }}
                items={[
                  { label: wt('cu.k_cust'), main: [[customers.length]], subs: [{ t: wt('cu.k_cust_s') }] },
                  {
                    label: wt('cu.k_act'),
                    main: [[sum(customers, ({ n_active }) => toNumber(n_active))]],
                    subs: [{ t: wt('cu.k_act_s') }],
                  },
                  {
                    label: wt('cu.k_done'),
                    main: [[sum(customers, ({ n_done }) => toNumber(n_done))]],
                    subs: [{ t: wt('cu.k_done_s') }],
                  },
                  total && {
                    label: wt('cu.k_total'),
                    main: [[euro(sum(total.customers, each => toNumber(each.total)))]],
                    subs: [{ t: wt('cu.k_total_s') }],
                  },
                ]}
              />
              <Tabs
                options={[
                  ['cli', wt('cu.tab_cli')],
                  ['sum', wt('cu.tab_sum')],
                ]}
                value={tab}
                onChange={next => leave(() => show(next === 'sum' ? { tab: next } : {}))}
              />
              {tab === 'sum' ? (
                <Summary query={register.summary} />
              ) : isNew ? (
                <NewCustomer register={register} onBack={back} onCreated={open} />
              ) : id ? (
                <StoredCustomer key={id} id={id} register={register} onBack={back} onGone={close} />
              ) : (
                <CustomerList
                  {...{ customers, search }}
                  last={last.current}
                  onSearch={text => {
                    last.current = 0;
                    setSearch(text);
                  }}
                  onOpen={open}
                />
              )}
            </>
          );
        }}
      </DataPage>
      {news}
    </>
  );
}
