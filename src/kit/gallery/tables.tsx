import { useMemo, useState } from 'react';
import { Button } from '../Button';
import { Panel } from '../Panel';
import { ScrollTable } from '../ScrollTable';
import { Tag } from '../Tag';
import { SearchBox } from '../TextField';
import type { DataColumn } from '../tableLines';

type Part = { id: number; mark: string; name: string; weight: number; place: string | null };

const NAMES = ['Stütze', 'Träger mit Kopfplatte und aussteifenden Rippen', 'Verband', 'İç kolon'];

const partAt = (id: number): Part => ({
  id,
  mark: `B-${id}`,
  name: NAMES[id % NAMES.length] ?? '',
  weight: (id * 37) % 900,
  place: id % 3 ? 'Halle 3' : null,
});

export default function Tables() {
  const [total, setTotal] = useState(12);
  const [text, setText] = useState('');
  const parts = useMemo(() => Array.from({ length: total }, (_, id) => partAt(id)), [total]);
  const columns = useMemo<DataColumn<Part>[]>(
    () => [
      { key: 'mark', title: 'Position', width: 96 },
      { key: 'name', title: 'Bezeichnung', width: 170 },
      { key: 'weight', title: 'Gewicht in kg', width: 90, num: true },
      {
        key: 'state',
        title: 'Durum (iş)',
        render: part => <Tag tone={part.weight ? 'done' : 'late'} text="geprüft" />,
      },
      { key: 'place', title: 'Ort' },
    ],
    [],
  );
  return (
    <>
      <SearchBox value={text} onChangeText={setText} placeholder="Typing must stay quick" />
      <Button title="500" onPress={() => setTotal(500)} />
      <Button title="5000" onPress={() => setTotal(5000)} />
      <Panel flush title="Stückliste">
        <ScrollTable columns={columns} rows={parts} onRowPress={() => {}} />
      </Panel>
      <Panel flush title="Einrichtung">
        <ScrollTable variant="setup" sticky={false} columns={columns} rows={parts.slice(0, 4)} />
      </Panel>
      <ScrollTable columns={columns} rows={[]} empty="Mit diesem Filter gibt es keine Teile." />
    </>
  );
}
