import { memo } from 'react';
import { fmtD, fmtDM } from '@/core/dates';
import { confirm, say as tell } from '@/core/dialogs';
import { triesOf } from '@/core/offline/useTries';
import { api } from '@/core/server/client';
import { siteOrigin } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { push } from '@/shell/links/go';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { areaText } from '../texts';
import type { Sheet } from '../useTimesheet';
import { reminderAt } from './reminder';

type Props = { sheet: Sheet /** The project's number, else its name. */; project: string; say: (text: string) => void };

/** What a foreman does when the hours of the day are in, or can't be yet. */
export const Closing = memo(function Closing({ sheet, project, say }: Props) {
  const { pid, month, view, day, canWrite, act } = sheet;
  const { area, today, screen } = month;

  async function remind() {
    const { date, time } = reminderAt(today, new Date().getHours());
    const note = `${siteOrigin()}/puantaj.php?pid=${pid}&date=${day}&area=${area}`;
    // One whose answer got lost may be there already.
    const tries = triesOf<string>(`reminder ${note}`);
    const question = t('Hatırlatma belki kuruldu bile. Bir tane daha kurulsun mu?');
    if (tries.unheard().length && !(await confirm(question))) return;
    await tries.send(date, () =>
      api('/api/reminders.php?a=save', {
        scope: 'personal',
        pid,
        freq: 'once',
        once_date: date,
        at_time: time,
        title: wt('hg.pj_rem_title', { p: project, d: fmtD(day), a: areaText(area) }),
        note,
      }),
    );
    say(wt('hg.pj_rem_ok', { d: fmtDM(date), t: time }));
  }

  async function finish() {
    await act('day_done', { date: day });
    await tell(wt('hg.pj_tab'), wt('hg.pj_done_ok'));
    openHref(`/project_overview.php?pid=${pid}`);
  }

  return (
    <>
      {canWrite && (
        <>
          <Button kind="pri" title={wt('hg.pj_done')} disabled={day > today} onPress={finish} />
          <Button title={wt('hg.pj_later')} onPress={remind} />
          {screen?.work && (
            <Button
              icon="back"
              title={wt('hg.pj_back')}
              onPress={() => openHref(`/work_done.php?pid=${pid}&date=${day}&area=${area}`)}
            />
          )}
        </>
      )}
      {view === 'day' && screen?.detail && (
        <>
          <Button
            title={wt('hg.pj_detail_rec')}
            onPress={() => push({ pathname: '/daily', params: { pid, hash: `/kayit/${day}/${area}` } })}
          />
          <TrText style={WT.note}>{wt('hg.pj_detail_rec_s')}</TrText>
        </>
      )}
    </>
  );
});
