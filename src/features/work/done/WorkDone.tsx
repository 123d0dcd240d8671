import { useState } from 'react';
import { isDay, today } from '@/core/dates';
import { useNewDay } from '@/core/useNewDay';
import { useHere } from '@/shell/nav/route';
import { useChosen } from './useList';
import { type Place, WorkDonePage } from './WorkDonePage';

/** Steps are ticked off part by part, for an area and a day. */
export default function WorkDone() {
  const { pid, params } = useHere();
  return <Project key={pid} pid={pid} params={params} />;
}

function Project({ pid, params }: Pick<ReturnType<typeof useHere>, 'pid' | 'params'>) {
  const { area = '', date = '', part = '' } = params;
  const [place, setPlace] = useState<Place>(() => ({
    area: ['shop', 'site'].includes(area) ? area : '',
    date: isDay(date) && date <= today() ? date : today(),
    part,
  }));
  // Past midnight the page says that its day is over.
  useNewDay(place.date, day => setPlace({ ...place, part: '', date: day }));
  const chosen = useChosen();
  return (
    <WorkDonePage
      // Another area or day begins with nothing selected or opened.
      key={`${place.area} ${place.date}`}
      pid={pid}
      place={place}
      chosen={chosen}
      onPlace={next => setPlace({ ...place, part: '', ...next })}
    />
  );
}
