import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { useNews } from '@/kit/useNews';
import { useSheet } from '@/kit/useSheet';
import { AbsSheet } from '@/shared/forms/team/AbsSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { openPoolPaper } from '../model/papers';
import { CertificateSheet } from './CertificateSheet';
import { LeaveSheet } from './LeaveSheet';
import { PeopleTable } from './PeopleTable';
import { PersonBody } from './PersonBody';
import { PersonSheet } from './PersonSheet';
import { type PeopleList, readPeople } from './records';
import type { Open, Register } from './register';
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

  const registerOf = (list: PeopleList): Register => ({
    list,
    look: query.look,
    change: query.change,
    reload: query.reload,
    tell,
    show,
    open,
    post: (action, body) => query.change(() => api(path(action), body)),
  });
  const register = dict.ready && query.data ? registerOf(query.data) : null;

  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead title={wt('people.title') || ' '} sub={wt('people.lead')} />}>
        {list => (
          <>
            <Row>
              <Button icon="list" title={wt('people.pdf')} onPress={() => openPoolPaper(list.people)} />
              {list.can_write && (
                <Button kind="pri" icon="plus" title={wt('people.add')} onPress={() => open({ sheet: 'new' })} />
              )}
            </Row>
            <PeopleTable list={list} onOpen={show} />
          </>
        )}
      </DataPage>
      {news}
      {register && (
        <Sheets register={register} chosen={chosen} open={sheet?.person === chosen ? sheet : null} onClose={close} />
      )}
    </>
  );
}

type SheetsProps = { register: Register; chosen: number; open: Open | null; onClose: () => void };

function Sheets({ register, chosen, open, onClose }: SheetsProps) {
  const { list, reload, tell, show } = register;
  const person = personIn(list, chosen);
  if (open?.sheet === 'new') return <PersonSheet register={register} onClose={onClose} />;
  if (!person) return null;
  const { id, full_name: name } = person;

  /** What the shared sheets have stored themselves. */
  function finish(text: string) {
    tell(text);
    return reload();
  }

  switch (open?.sheet) {
    case 'edit':
      return <PersonSheet register={register} person={person} onClose={onClose} />;
    case 'leave':
      return <LeaveSheet register={register} person={person} onClose={onClose} />;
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
          query={register}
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
          <PersonBody register={register} person={person} />
        </Sheet>
      );
  }
}
