import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { openSite } from '@/shell/links/openHref';
import { HeadDeeds } from '@/ui/places';
import type { SafetyHost, Tab } from './host';
import { paperHref } from './requests';

/** What the viewer may add to the records of the tab, or that he can only read. */
export function Deeds({ host: { data: set, open }, tab }: { host: SafetyHost; tab: Tab }) {
  const { can_write, can_report, can_month, view } = set;
  const deeds = {
    inc: can_write && (
      <Button kind="pri" icon="plus" title={wt('hse.btn_report')} onPress={() => open({ sheet: 'editIncident' })} />
    ),
    tr: can_write && (
      <Button
        kind="pri"
        icon="plus"
        title={wt('hse.btn_plan')}
        onPress={() => open({ sheet: 'editTraining', isPlan: true })}
      />
    ),
    stat: can_month && (
      <Button icon="list" title={wt('hse.mr_title')} onPress={() => openSite(paperHref(view, 'tab=stat&month=1'))} />
    ),
  };
  return (
    <>
      <HeadDeeds>
        {deeds[tab]}
        {!can_write && can_report && (
          <Button kind="pri" icon="plus" title={wt('hse.btn_quick')} onPress={() => open({ sheet: 'quick' })} />
        )}
      </HeadDeeds>
      {!can_write && (can_report ? <NoteBox>{wt('hse.readonly_report')}</NoteBox> : <ReadOnlyNote />)}
    </>
  );
}
