import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { Sheet } from '@/kit/Sheet';
import type { SerialProduct, Worker } from '../base/records';
import type { DayHours } from './dayHours';

type Props = { product: SerialProduct; workers: Worker[]; hours: DayHours; onClose: () => void };

/** Whoever is ticked is on the product at once, and off it again when he is unticked. */
export function PersonSheet({ product: { id, code }, workers, hours, onClose }: Props) {
  const { rowsOf, add, remove } = hours;
  const booked = rowsOf(id).flatMap(({ person, text }) => (text == null ? [] : [person]));
  const [before] = useState(booked);
  const free = workers.filter(worker => !before.includes(worker.id));
  const chosen = booked.filter(person => !before.includes(person));

  function choose(people: number[]) {
    for (const person of people) if (!chosen.includes(person)) add(id, person);
    for (const person of chosen) if (!people.includes(person)) remove(id, person);
  }

  return (
    <Sheet
      visible
      title={wt('p5.ser.add_person')}
      sub={code}
      onClose={onClose}
      actions={[{ label: t('Tamam'), primary: true, onPress: onClose }]}
    >
      {free.length ? (
        <PeoplePicker
          inOrder
          placeholder={wt('p5.ser.search_ph')}
          people={free.map(({ id: person, name, trade, sub }) => {
            return { id: person, name, sub: dotted(trade, sub && wt('p5.ser.sub')) };
          })}
          value={chosen}
          onChange={choose}
        />
      ) : (
        <EmptyList none={wt('p5.ser.no_workers')} noMatch={null} done={null} />
      )}
    </Sheet>
  );
}
