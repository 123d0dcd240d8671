import { useState } from 'react';
import { addDays, today } from '@/core/dates';
import { t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { WhenRow } from '../calendar/WhenRow';

const HINT = 'Sonradan giriliyor — denetim bu tarihe yazılır, giriş anı ayrıca saklanır.';

export default function When() {
  const days = ['', `${today()} 00:10`, `${addDays(today(), -1)} 14:45`, `${addDays(today(), -9)} 07:00`];
  return (
    <>
      {days.map(day => (
        <Example key={day} first={day} />
      ))}
      <Example first={addDays(today(), -9)} time={false} />
    </>
  );
}

function Example({ first, time }: { first: string; time?: boolean }) {
  const [value, setValue] = useState(first);
  return (
    <Panel>
      <WhenRow value={value} onChange={setValue} time={time} hint={t(HINT)} label={t('Denetim ne zaman yapıldı?')} />
    </Panel>
  );
}
