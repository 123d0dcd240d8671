import { useState } from 'react';
import { TrText } from '@/ui/TrText';
import { FirstRows } from '../FirstRows';
import { History } from '../History';
import { Pager } from '../Pager';
import { Panel } from '../Panel';
import { WT } from '../tables';

const LINES = [
  { what: 'Beanstandet: Naht an der Kopfplatte porös', who: 'Işık Çağlayan', when: '2030-05-04 07:12', isBad: true },
  { what: 'Status: in Arbeit → geprüft', who: 'Jonas Reuter', when: '2030-05-03 14:07' },
  { what: 'Angelegt', when: '2030-05-02' },
];

export default function Lists() {
  const [page, setPage] = useState(2);
  return (
    <>
      <Panel title="Verlauf">
        <History lines={LINES} />
      </Panel>
      <Panel title="Verlauf">
        <History lines={[]} />
      </Panel>
      <Panel title="Positionen" bodyStyle={{ gap: 8 }}>
        <Pager page={page} pages={14} onPage={setPage} count="1.385 Einträge" names={['Neuere', 'Ältere']} />
        <FirstRows
          first={4}
          rows={Array.from({ length: 130 }, (_, id) => id + 1)}
          draw={id => (
            <TrText key={id} style={WT.body}>
              Stütze B-{id}
            </TrText>
          )}
        />
        <Pager page={14} pages={14} onPage={setPage} />
        <Pager page={1} pages={1} onPage={setPage} count="3 Einträge" />
      </Panel>
    </>
  );
}
