import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { openSite } from '@/shell/links/openHref';
import type { Desk } from './desk';
import { paperHref } from './requests';

/** What the viewer may add, or that he can only read. */
export function Deeds({ desk: { set, open } }: { desk: Desk }) {
  const { can_write, can_report, can_month, view } = set;
  return (
    <>
      <Row>
        {can_write && (
          <>
            <Button
              kind="pri"
              icon="plus"
              title={wt('hse.btn_report')}
              onPress={() => open({ sheet: 'editIncident' })}
            />
            <Button
              icon="plus"
              title={wt('hse.btn_plan')}
              onPress={() => open({ sheet: 'editTraining', isPlan: true })}
            />
          </>
        )}
        {!can_write && can_report && (
          <Button kind="pri" icon="plus" title={wt('hse.btn_quick')} onPress={() => open({ sheet: 'quick' })} />
        )}
        {can_month && (
          <Button
            icon="list"
            title={wt('hse.mr_title')}
            onPress={() => openSite(paperHref(view, 'tab=stat&month=1'))}
          />
        )}
      </Row>
      {!can_write && <NoteBox>{wt(can_report ? 'hse.readonly_report' : 'hse.readonly')}</NoteBox>}
    </>
  );
}
