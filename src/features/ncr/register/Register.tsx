import { useCallback, useEffect } from 'react';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import type { Route } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { CreateNcr } from '../create/CreateNcr';
import { useStart } from '../create/useStart';
import { ncrPath } from '../model/path';
import type { NcrCreated } from '../pieces';
import type { NcrScope } from '../records';
import { NcrSheet } from '../sheet/NcrSheet';
import { RegisterView } from './RegisterView';
import { StateCounters } from './StateCounters';
import { useRegister } from './useRegister';
import { WaitParts } from './WaitParts';

/** A record's sheet, and how a link wants it. */
type Opened = { ncrKey: string; step?: string; isPrinting?: boolean };

type Props = { scope: NcrScope; params: Route['params'] };

export function Register({ scope, params }: Props) {
  const { pid, area } = scope;
  const { open, step, print, part = '' } = params;
  const [opened, openRecord, closeRecord] = usePageSheet<Opened>(ncrPath(scope, 'get'));
  const openSheet = useCallback((ncrKey: string) => openRecord({ ncrKey }), []);
  // What a link asks for opens once.
  const isRecordDue = useLinkRef(!!open, 'record');
  useEffect(() => {
    if (open && isRecordDue.current) openRecord({ ncrKey: open, step, isPrinting: print === '1' && !area });
    isRecordDue.current = false;
  }, []);
  const dict = useWebDict('ncr.', 'in.', 'late.', 'common.', 'pr.st.');
  const register = useRegister(scope, part, openSheet);
  const { query, narrow } = register;
  const creatable = query.data?.creatable ?? [];
  const [start, openCreation, closeCreation] = useStart(scope, creatable.includes(pid), params.new, !!opened);

  async function showCreated({ item }: NcrCreated) {
    closeCreation();
    await query.reload();
    if (!item) return;
    narrow({ st: '', src: '', rc: '', q: '' });
    openSheet(item.key);
  }

  function openControl(ctl: string, project = pid) {
    closeRecord();
    push({ pathname: '/ncr', params: { pid: project, ...(area && { area }), ctl } });
  }

  const buttons = (
    <>
      {!!area && <Button icon="plus" title={wt('ncr.ar_add_open')} onPress={() => openCreation({ mode: 'add' })} />}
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
            {dict.ready && query.data && !area && <StateCounters register={register} />}
          </PageHead>
        }
      >
        {list =>
          area ? (
            <>
              <TrText style={WT.note}>{wt(`ncr.lead_${area}`)}</TrText>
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
          onClose={closeRecord}
        />
      )}
      {start && query.data && dict.ready && (
        <CreateNcr list={query.data} scope={scope} start={start} onClose={closeCreation} onDone={showCreated} />
      )}
    </>
  );
}
