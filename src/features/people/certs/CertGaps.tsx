import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { usePageSheet } from '@/kit/useSheet';
import { openHref } from '@/shell/links/openHref';
import { Gate } from '@/ui/Gate';
import { readCertGaps } from '../model/gaps';
import { GapCard } from './GapCard';
import { GapDialogs } from './GapDialogs';
import type { OpenGap } from './host';

type Props = {
  pid: number;
  /** Also for whoever is at home in one area. */
  allAreas?: boolean;
  /** What the page shows beside it: when that is another, the gaps may be too. */
  beside?: unknown;
  /** Without the way to the register, on its own page. */
  isRegister?: boolean;
  /** Something was requested, or given to somebody. */
  onChange?: () => unknown;
};

/** The certificates that a project asks for and its people lack, and what is done about them. */
export function CertGaps({ pid, allAreas, beside, isRegister, onChange }: Props) {
  const [area, setArea] = useState('');
  const query = useData(
    () => api(`/api/certs.php?a=gaps&pid=${pid}${area && `&area=${area}`}`).then(readCertGaps),
    [pid, area, beside],
    { offline: `gaps|${pid}|${area}` },
  );
  const [open, show, close] = usePageSheet<OpenGap>(`gaps ${pid}`);

  async function send<Reply>(request: () => Promise<Reply>) {
    // With the page the gaps are loaded again, too.
    const reply = await query.change(request, onChange && (gaps => gaps));
    await onChange?.();
    return reply;
  }

  return (
    <Gate q={query}>
      {gaps => {
        const { rows, can, counts, requirements } = gaps;
        const shown = gaps.area ?? '';
        const requested = toNumber(counts?.requests);
        return (
          <>
            <Panel
              flush
              title={wt('cg.title')}
              lead={dotted(
                wt(`cg.sub_${shown || 'all'}`),
                rows.length > 0 && wt('cg.n_open', { n: rows.length }),
                requested !== 0 && wt('cg.n_req', { n: requested }),
              )}
              extra={
                <>
                  {(allAreas || !gaps.my_area) && (
                    <SegTabs
                      sm
                      value={shown}
                      options={[
                        ['', wt('cg.all')],
                        ['site', wt('cg.site')],
                        ['shop', wt('cg.shop')],
                      ]}
                      onChange={next => setArea(next || 'all')}
                    />
                  )}
                  {!isRegister && (
                    <Button
                      sm
                      kind="ghost"
                      title={wt('cg.register')}
                      onPress={() => openHref(`/certs.php?pid=${pid}`)}
                    />
                  )}
                </>
              }
            >
              <LongRows
                rows={rows}
                draw={row => (
                  <GapCard key={row.key} row={row} mayRequest={!!can?.request} mayAct={!!can?.action} open={show} />
                )}
              />
              {!rows.length && (
                <EmptyList none={wt('cg.none_req')} noMatch={null} done={wt('cg.ok')} hasAny={!!requirements} />
              )}
            </Panel>
            <GapDialogs
              host={{ pid, send, mayEnterPersonal: !!can?.personal, today: gaps.today || today() }}
              look={query.look}
              open={open}
              onClose={close}
            />
          </>
        );
      }}
    </Gate>
  );
}
