import { useEffect, useState } from 'react';
import { store } from '@/core/deviceStore';
import { GROUPINGS, type Grouping } from '../rules';

const KEY = 'tavik_meet_group';

/** How the user last had the tasks grouped on this phone. */
export function useGrouping() {
  const [grouping, setGrouping] = useState<Grouping>('topic');

  useEffect(() => {
    let isOpen = true;
    store.get(KEY).then(kept => {
      const known = GROUPINGS.find(each => each === kept);
      if (isOpen && known !== undefined) setGrouping(known);
    });
    return () => {
      isOpen = false;
    };
  }, []);

  function choose(next: Grouping) {
    setGrouping(next);
    store.set(KEY, next);
  }

  return [grouping, choose] as const;
}
