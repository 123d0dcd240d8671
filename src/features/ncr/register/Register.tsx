import { useCallback, useState } from 'react';
import { useWebDict, wt } from '@/core/server/webDict';
import { Counters } from '@/shared/forms/Counters';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { WT } from '@/shell/kit/tables';
import { push } from '@/shell/links/go';
import type { Route } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { NCR_STATES } from '../model/tables';
import type { NcrFilter, NcrScope } from '../records';
import { NcrSheet } from '../sheet/NcrSheet';
import { RegisterView } from './RegisterView';
import { useRegister } from './useRegister';
import { WaitParts } from './WaitParts';

/** A record's sheet, and how a link wants it. */
type Opened = { ncrKey: string; step?: string; isPrinting?: boolean };

type Props = { scope: NcrScope; params: Route['params'] };

export function Register({ scope, params }: Props) {
  const { pid, area } = scope;
  const { open, step, print, part = '' } = params;
  const [opened, setOpened] = useState<Opened | null>(
    open ? { ncrKey: open, step, isPrinting: print === '1' && !area } : null,
  );
  const openSheet = useCallback((ncrKey: string) => setOpened({ ncrKey }), []);
  const dict = useWebDict('ncr.', 'in.', 'late.', 'common.', 'pr.st.');
  const register = useRegister(scope, part, openSheet);
  const { query, filter, narrow, figures } = register;

  function openControl(ctl: string, project = pid) {
    setOpened(null);
    push({ pathname: '/ncr', params: { pid: project, ...(area && { area }), ctl } });
  }

  const counters = (
    <Counters
      style={{ marginTop: 10 }}
      value={filter.st}
      onChange={st => narrow({ st: st === filter.st ? '' : (st as NcrFilter['st']) })}
      items={[...NCR_STATES, 'late' as const].map(state => [
        state,
        figures.states.get(state) ?? 0,
        wt(state === 'late' ? 'ncr.late' : `ncr.st.${state}`),
        state === 'late',
      ])}
    />
  );
  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead pid={pid} title={wt('ncr.title') || ' '}>
            {dict.ready && query.data && !area && counters}
          </PageHead>
        }
      >
        {list =>
          area ? (
            <>
              <TrText style={WT.r}>{wt(`ncr.lead_${area}`)}</TrText>
              <WaitParts list={list} onCheck={openControl} onOpen={openSheet} />
            </>
          ) : (
            <RegisterView pid={pid} list={list} register={register} />
          )
        }
      </DataPage>
      {opened && query.data && dict.ready && (
        <NcrSheet
          key={opened.ncrKey}
          {...opened}
          list={query.data}
          scope={scope}
          onChange={query.reload}
          onControl={openControl}
          onClose={() => setOpened(null)}
        />
      )}
    </>
  );
}
