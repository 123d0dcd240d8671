import { useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { openPoolPaper } from '@/features/people/model/papers';
import { Button } from '@/kit/Button';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { useNews } from '@/kit/useNews';
import { useSheet } from '@/kit/useSheet';
import { AbsSheet } from '@/shared/forms/team/AbsSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { CertificateSheet } from './CertificateSheet';
import type { Open, PeopleHost, Reply } from './host';
import { LeaveSheet } from './LeaveSheet';
import { PeopleTable } from './PeopleTable';
import { PersonBody } from './PersonBody';
import { PersonSheet } from './PersonSheet';
import { readPeople } from './records';
import { employerOf, nameIn, personIn } from './rules';

const path = (action: string) => `/api/people.php?a=${action}`;

const ABSENCE = {
  title: 'people.abs_add',
  kind: 'people.abs_kind',
  sick: 'people.abs_sick',
  leave: 'people.abs_leave',
  from: 'people.abs_from',
  to: 'people.abs_to',
  hint: 'people.abs_hint',
};

/** Everybody by trade, with his certificates. */
export default function OlderPeople() {
  const { params } = useRoute();
  const dict = useWebDict('people.', 'team.', 'pl.', 'common.');
  const query = useData(() => api(path('list')).then(readPeople), [], { focus: true });
  const [chosen, show] = useState(Number(params.hash?.replace(/\D/g, '')) || 0);
  /** With the person whom it is about: he may be gone before it is closed. */
  const [sheet, openSheet, close] = useSheet<Open & { person: number }>();
  const [news, tell] = useNews();
  const open = (next: Open) => openSheet({ ...next, person: chosen });

  const page = usePageHost(query, { tell, post: (action, body) => api<Reply>(path(action), body) });
  const host: PeopleHost | null = dict.ready ? page && { ...page, reload: query.reload, show, open } : null;

  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead title={wt('people.title') || ' '} sub={wt('people.lead')} />}>
        {list => (
          <>
            <Row>
              <PdfButton onPress={() => openPoolPaper(list.people)} />
              {list.can_write && (
                <Button kind="pri" icon="plus" title={wt('people.add')} onPress={() => open({ sheet: 'new' })} />
              )}
            </Row>
            <PeopleTable list={list} onOpen={show} />
          </>
        )}
      </DataPage>
      {news}
      {host && <Sheets host={host} chosen={chosen} open={sheet?.person === chosen ? sheet : null} onClose={close} />}
    </>
  );
}

type SheetsProps = { host: PeopleHost; chosen: number; open: Open | null; onClose: () => void };

function Sheets({ host, chosen, open, onClose }: SheetsProps) {
  const { data: list, reload, tell, show } = host;
  const person = personIn(list, chosen);
  if (open?.sheet === 'new') return <PersonSheet host={host} onClose={onClose} />;
  if (!person) return null;
  const { id, full_name: name } = person;

  /** What the shared sheets have stored themselves. */
  function finish(text: string) {
    tell(text);
    return reload();
  }

  switch (open?.sheet) {
    case 'edit':
      return <PersonSheet host={host} person={person} onClose={onClose} />;
    case 'leave':
      return <LeaveSheet host={host} person={person} onClose={onClose} />;
    case 'absence':
      return (
        <AbsSheet
          visible
          personId={id}
          sub={name}
          T={wt}
          L={ABSENCE}
          onClose={onClose}
          onSaved={({ hours_days }) =>
            finish(toNumber(hours_days) ? wt('people.abs_saved_h', { n: toNumber(hours_days) }) : wt('common.saved'))
          }
        />
      );
    case 'certificate':
      return (
        <CertificateSheet
          data={list}
          query={{ look: host.look, change: host.send }}
          certsIn={now => personIn(now, id)?.certs}
          person={{ id, name }}
          code={open.code}
          canAddType={list.can_verify}
          tell={tell}
          onClose={onClose}
        />
      );
    default:
      return (
        <Sheet
          visible
          title={name}
          sub={dotted(nameIn(list.trades, person.trade) || '—', employerOf(person))}
          onClose={() => show(0)}
        >
          <PersonBody host={host} person={person} />
        </Sheet>
      );
  }
}
