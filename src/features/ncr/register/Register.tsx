import { useCallback, useState } from 'react';
import { useWebDict, wt } from '@/core/server/webDict';
import { Counters } from '@/shared/forms/Counters';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { WT } from '@/shell/kit/tables';
import { push } from '@/shell/links/go';
import type { Route } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { CreateNcr } from '../create/CreateNcr';
import { NCR_STATES } from '../model/tables';
import type { NcrCreated } from '../pieces';
import type { NcrFilter, NcrScope } from '../records';
import { NcrSheet } from '../sheet/NcrSheet';
import { RegisterView } from './RegisterView';
import { useRegister } from './useRegister';
import { useStart } from './useStart';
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
  const creatable = query.data?.creatable ?? [];
  const [start, openCreation, closeCreation] = useStart(scope, creatable.includes(pid), params.new);

  async function showCreated({ item }: NcrCreated) {
    closeCreation();
    await query.reload();
    if (!item) return;
    narrow({ st: '', src: '', rc: '', q: '' });
    openSheet(item.key);
  }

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
  const buttons = (
    <>
      {!!area && (
        <Button icon="plus" title={wt('ncr.ar_add_open')} onPress={() => openCreation({ mode: 'add' })} />
      )}
      <Button
        kind="pri"
        icon={area ? undefined : 'plus'}
        title={wt(area ? 'ncr.ar_new' : 'ncr.new')}
        onPress={() => openCreation({})}
      />
    </>
  );
  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead pid={pid} title={wt('ncr.title') || ' '} right={dict.ready && creatable.length > 0 && buttons}>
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
      {start && query.data && dict.ready && (
        <CreateNcr list={query.data} scope={scope} start={start} onClose={closeCreation} onDone={showCreated} />
      )}
    </>
  );
}
