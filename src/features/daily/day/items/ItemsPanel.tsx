import { useDeferredValue } from 'react';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { Panel, Sec } from '@/kit/Panel';
import { useDayHost, useDeeds } from '../host';
import { ItemCard } from './ItemCard';
import { itemDeeds } from './itemDeeds';
import { WorkedPartPicker } from './WorkedPartPicker';

/** What the crew worked on. */
export function ItemsPanel() {
  const { form, canEdit, list, parts, record } = useDayHost();
  const deeds = useDeeds(itemDeeds);
  // The parts on offer only mark what was picked: that can wait for the cards.
  const picked = useDeferredValue(form.items);
  return (
    <Panel flush title={wt('day.r_jobs')}>
      {canEdit && (
        <Sec>
          <WorkedPartPicker
            list={list}
            parts={parts}
            record={record}
            items={picked}
            onPick={deeds.addPart}
            onOther={deeds.addOther}
          />
        </Sec>
      )}
      {form.items.length ? (
        form.items.map(item => <ItemCard key={item.key} item={item} deeds={deeds} />)
      ) : (
        <EmptyList none={canEdit ? wt('day.no_items2') : t('Henüz iş eklenmedi.')} noMatch={null} done={null} />
      )}
    </Panel>
  );
}
