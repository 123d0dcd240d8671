import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { store } from '@/core/deviceStore';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { inWords } from '@/core/server/refusals';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useGroupTabs } from '@/shell/nav/matching';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { buyPath, type Place, placeOf } from '../rules/places';
import { Orders } from './Orders';
import { type IncomingArea, incomingArea, incomingRole, incomingScope } from './orders';
import { ReceiptLog } from './ReceiptLog';
import { ReturnSheet } from './ReturnSheet';
import type { IncomingLine, IncomingList } from './records';
import { loadIncoming, receiptPath, useReceipt } from './useReceipt';

const AREA_KEY = 'p5_recv_area';

/** What was ordered for a project or a series arrives here, and what was rented leaves again. */
export default function IncomingMaterials() {
  const { params } = useHere();
  const session = useSession();
  const { sid, pid } = placeOf(params);
  const place = { sid, pid: sid ? 0 : pid || (session.pid ?? 0) };
  return <IncomingPage key={incomingScope(place.pid, sid)} place={place} area={params.area} />;
}

type Props = {
  place: Required<Place>;
  /** Where the order arrives that somebody comes from. The place that he has chosen himself stays for the next time. */
  area?: string;
};

type LineDeed = {
  /** What he decides by. */
  read: (line?: IncomingLine) => Record<string, unknown>;
  wanted: Record<string, unknown>;
  /** Of `/api/buy.php` */
  operation: string;
  body: object;
};

function IncomingPage({ place, area }: Props) {
  const dict = useWebDict('p5.', 'common.');
  const query = useData(() => loadIncoming(place), [], {
    focus: true,
    changes: 'drop',
    offline: buyPath(place, 'incoming'),
  });
  const receipt = useReceipt(place, query);
  const [chosen, choose] = useState(() => area || store.getNow(AREA_KEY) || 'shop');
  const [news, tell] = useNews();
  const [returning, openReturn, closeReturn] = usePageSheet<IncomingLine>(buyPath(place, 'return'));
  const me = useSession().me?.user;
  const role = incomingRole(me?.role);
  const isInMenu = !!useGroupTabs();
  const list = dict.ready ? query.data : null;

  function goTo(next: IncomingArea) {
    if (query.busy) return;
    receipt.leave(() => {
      receipt.close();
      choose(next);
      return store.set(AREA_KEY, next);
    });
  }

  /** Whoever is refused sees the present state: a colleague was probably faster. */
  async function change(request: () => Promise<object>) {
    try {
      return await inWords(query.change(request));
    } catch (error) {
      if (failureOf(error).kind !== 'net') query.reload();
      throw error;
    }
  }

  /** Does something about a line while that stands as it was drawn. */
  const changeLine = (shown: IncomingLine, { read, wanted, operation, body }: LineDeed) =>
    asSeen<IncomingLine | undefined, object | undefined>({
      shown,
      read,
      wanted,
      look: async () => (await query.look()).orders.flatMap(({ lines }) => lines).find(({ id }) => id === shown.id),
      send: () => change(() => api(receiptPath(place, operation), { id: shown.id, ...body })),
      tell: () => wt('p5.buy.err.state'),
    });

  async function check(line: IncomingLine, isChecked: boolean) {
    const reply = await changeLine(line, {
      read(now) {
        const { checked_at, checked_by, ...delivery } = { ...now?.dlv };
        return { delivery, by: (checked_at && checked_by) || '' };
      },
      wanted: { by: isChecked ? me?.name : '' },
      operation: 'cert_check',
      body: { delivery: line.dlv?.id, on: isChecked ? 1 : 0 },
    });
    if (reply !== undefined) tell(wt('common.saved'));
  }

  async function giveBack(line: IncomingLine, returned: string) {
    const reply = await changeLine(line, {
      read: now => ({ status: now?.status, returned: now?.returned_on ?? '' }),
      wanted: { returned },
      operation: 'rent',
      body: { returned },
    });
    if (reply !== undefined) tell(wt('p5.buy.returned_ok'));
    return reply;
  }

  async function book(today: string) {
    const result = await receipt.book(today);
    if (result) tell(result);
  }

  const purchases = !isInMenu && (
    <Button
      icon="cart"
      title={wt('p5.buy.title')}
      onPress={() => openHref(`/purchasing.php?${incomingScope(place.pid, place.sid)}`)}
    />
  );
  const head = (
    <PageHead
      pid={place.pid}
      title={wt('p5.recv.title') || ' '}
      right={list && purchases}
      sub={list ? whoText(list, role, chosen) : undefined}
    />
  );

  return (
    <>
      <DataPage q={query} dict={dict} head={head}>
        {shown => (
          <>
            <TrText style={WT.note}>{wt('p5.recv.lead')}</TrText>
            <Orders
              list={shown}
              chosen={chosen}
              onChoose={goTo}
              receipt={receipt}
              onBook={() => book(shown.today)}
              disabled={query.busy}
              onCheck={check}
              onReturn={openReturn}
            />
            <ReceiptLog log={shown.log} />
          </>
        )}
      </DataPage>
      {news}
      {list && returning && (
        <ReturnSheet
          line={returning}
          today={list.today}
          onReturn={day => giveBack(returning, day)}
          onClose={closeReturn}
        />
      )}
    </>
  );
}

/** Says what the user does here: he may see more than he receives. */
function whoText(list: IncomingList, role: string, chosen: string): string {
  const receives = list.can_write && role !== 'yo' && (list.area !== 'both' || ['pm', 'ad', 'sa'].includes(role));
  return dotted(
    wt('p5.recv.who', { r: wt(`p5.role.${role}`), a: wt(`p5.recv.to_${incomingArea(list, chosen)}`) }),
    receives && wt('p5.recv.receives'),
    list.can_cert && wt('p5.recv.checks'),
  );
}
