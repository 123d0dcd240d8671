import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import type { Option } from '@/kit/choices';
import { NoteBox } from '@/kit/notices';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { useCalendar } from '@/shared/forms/calendar/useCalendar';
import { openReport } from '@/shared/report/openReport';
import { Crumbs } from '@/shell/frame/Crumbs';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import { MoreLink } from '@/shell/links/MoreLink';
import { FlowLine } from './FlowLine';
import { Legend } from './Legend';
import { areaText, longDay, periodText } from './texts';
import { moveBy, type View as SheetView, unapproved } from './timesheetModel';
import { type Project, timesheetReport } from './timesheetReport';
import type { Sheet } from './useTimesheet';

/** Parts of the daily record that show the hours in other ways. */
const ELSEWHERE = { hafta: 'day.tab_week', ozet: 'day.tab_sum', elle: 'day.tab_manual' };

type Props = {
  sheet: Sheet;
  project: Project | undefined;
  /** Shows what became of something. */
  say: (text: string) => void;
};

/** What the timesheet shows, and what can be done with all of it. */
export const Head = memo(function Head({ sheet, project, say }: Props) {
  const { pid, month, view, day, days, show, canWrite } = sheet;
  const { area, areas, today, screen } = month;
  const [hasLegend, setLegend] = useState(false);
  const period = periodText(view, days);
  const [calendar, toggleCalendar] = useCalendar({
    value: day,
    max: view === 'day' ? today : undefined,
    title: wt('hg.pj_pick_day'),
    onChange: picked => show({ day: picked }),
  });

  const views: Option[] = [
    ['day', wt('day.tab_day')],
    ['week', wt('hg.pj_week')],
    ['month', wt('hg.month')],
    ...(screen?.detail ? Object.entries(ELSEWHERE).map(([hash, text]): Option => [hash, wt(text)]) : []),
  ];

  function choose(next: string) {
    if (next in ELSEWHERE) push({ pathname: '/daily', params: { pid, hash: `/${next}` } });
    else show({ view: next as SheetView, day: next === 'day' && day > today ? today : day });
  }

  async function approve() {
    const dates = unapproved(await sheet.asShown(days), days);
    if (!dates.length) return say(wt('hg.pj_nothing_apr'));
    const question = wt('hg.pj_apr_month_q', { n: dates.length });
    if (!(await confirm(wt('hg.pj_apr_month'), question, wt('hg.pj_approve')))) return;
    await sheet.act('approve', { dates });
    say(wt('common.saved'));
  }

  const print = async () => openReport(timesheetReport(await sheet.settled(days), view, days, project));

  const turn = (step: 1 | -1) => show({ day: moveBy(view, day, step, today) });

  return (
    <>
      <View style={styles.head}>
        <Crumbs title={wt('hg.pj_tab')} pid={pid} />
        {canWrite && <FlowLine {...sheet} />}
        <PageHead
          crumbs={false}
          title={wt('hg.pj_tab')}
          sub={`${longDay(day)} · ${areaText(area)}`}
          help="puantaj"
          right={
            screen?.hours && (
              <MoreLink title={wt('hg.nav_saat_ozeti')} href={`/hours_summary.php?pid=${pid}&area=${area}`} />
            )
          }
        />
      </View>
      <View style={styles.choices}>
        <CompactSelect
          inline
          style={styles.half}
          label={wt('hg.pj_view')}
          options={views}
          value={view as string}
          onChange={choose}
        />
        <CompactSelect
          inline
          style={styles.half}
          label={wt('hg.area')}
          options={areas.map(each => [each, areaText(each)])}
          value={area}
          disabled={areas.length < 2}
          onChange={next => show({ area: next })}
        />
      </View>
      <View style={styles.period}>
        <Button icon="prev" a11y={wt('hg.prev')} onPress={() => turn(-1)} />
        <Button
          style={styles.title}
          title={period}
          icon="cal"
          a11y={`${wt('hg.pj_pick_day')}: ${period}`}
          onPress={toggleCalendar}
        />
        <Button icon="next" a11y={wt('hg.next')} disabled={view === 'day' && day >= today} onPress={() => turn(1)} />
      </View>
      {calendar}
      <Row>
        {view === 'day' && day !== today && (
          <Button title={wt('hg.pj_to_today')} onPress={() => show({ day: today })} />
        )}
        {month.can_approve && month.team.length > 0 && <Button title={wt('hg.pj_apr_month')} onPress={approve} />}
        <PdfButton onPress={print} />
        <Button
          kind="ghost"
          aria-expanded={hasLegend}
          iconRight
          style={styles.legend}
          title={t('Açıklama')}
          onPress={() => setLegend(!hasLegend)}
        />
      </Row>
      {hasLegend && <Legend {...sheet} />}
      {month.own_only && <NoteBox>{wt('hg.k17_own_note')}</NoteBox>}
    </>
  );
});

const styles = StyleSheet.create({
  head: { gap: 6 },
  choices: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
  period: { flexDirection: 'row', gap: 8 },
  title: { flex: 1 },
  legend: { paddingHorizontal: 6 },
});
