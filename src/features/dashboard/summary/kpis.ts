import { sum } from '@/core/figures';
import { hoursText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import type { SummaryContext } from '@/features/dashboard/model';
import type { QualityRow } from '@/features/dashboard/summaryRecords';
import type { KpiTile } from '@/kit/KpiGrid';
import { openHref } from '@/shell/links/openHref';
import type { Area } from '@/steel/records';
import { rejectRate } from './rules';

/** The quality of an area. */
export function kpiQual({ summary, overview, pid }: SummaryContext, area: Area, focus: string): KpiTile[] {
  const inProject = overview.issues?.ncr?.open;
  const { rows = [], rework_h = 0, open_total = 0 } = summary.qual?.[area] ?? {};
  const all = (field: keyof QualityRow) => sum(rows, row => Number(row[field]) || 0);
  const rate = rejectRate(all('bad4'), all('n4'));
  const before = rejectRate(all('badp'), all('np'));
  const isWorse = rate !== null && before !== null && rate > before;
  const compared = () =>
    `${wt('hg.ov_prev4', { p: percentText(before, 1) })} · ${wt(isWorse ? 'hg.q_up' : 'hg.q_down')}`;
  const link = (place: string) =>
    summary.view.links.quality ? () => openHref(`/quality.php?pid=${pid}${place}`) : undefined;

  const tiles: KpiTile[] = [
    {
      label: wt(`hg.ov_k_rate_${area}`),
      main: [[percentText(rate, 1), rate === null ? '' : t('son 4 hafta')]],
      subs: [
        { t: rate === null || before === null ? '' : compared(), bad: isWorse },
        { t: `${t('Toplam')}: ${wt('hg.ov_checked', { n: numberText(all('n')), b: numberText(all('bad')) })}` },
      ],
      onPress: link('#rates'),
    },
    {
      label: wt('hg.q_k_open_ncr'),
      main: [[numberText(open_total)]],
      subs: [
        { t: wt(open_total ? 'hg.ov_ncr_open' : 'hg.ov_ncr_none'), bad: open_total > 0 },
        // The list below has those of all areas.
        { t: inProject == null ? '' : `${t('Tüm proje')}: ${numberText(inProject)}` },
      ],
      onPress: link('#ncr'),
    },
    {
      label: wt('hg.q_k_pending'),
      main: [[numberText(summary.qual?.pending?.[area] ?? 0)]],
      subs: [{ t: wt('hg.ov_pending_s') }],
      onPress: link(''),
    },
    {
      label: wt('hg.ov_k_rework'),
      main: [[hoursText(rework_h), wt('common.hours')]],
      subs: [{ t: wt('hg.ov_rework_s') }],
    },
  ];
  if (focus === 'quality' && area === 'shop') {
    tiles.push({
      label: wt('hg.q_dossier'),
      main: [['—']],
      subs: [{ t: wt('hg.ov_dossier_s') }],
      onPress: () => openHref(`/qual_dossier.php?pid=${pid}`),
    });
  }
  return tiles;
}

export function kpiBuy({ summary, pid }: SummaryContext): KpiTile[] {
  const { open, late = 0, week, choose, month, month_got } = summary.buy?.k ?? {};
  const isLate = late > 0;
  return [
    { label: wt('hg.ov_b_open'), main: [[numberText(open)]], onPress: () => openHref(`/purchasing.php?pid=${pid}`) },
    {
      label: wt('hg.ov_b_late'),
      main: [[numberText(late), '', isLate]],
      subs: [{ t: wt(late ? 'hg.ov_b_late_s' : 'hg.ov_none'), bad: isLate }],
    },
    { label: wt('hg.ov_b_week'), main: [[numberText(week)]] },
    { label: wt('hg.ov_b_choose'), main: [[numberText(choose)]] },
    {
      label: wt('hg.ov_b_month'),
      main: [[numberText(month)]],
      subs: [{ t: wt('hg.ov_b_got', { n: numberText(month_got) }) }],
    },
  ];
}

export function kpiHse({ summary, pid }: SummaryContext): KpiTile[] {
  const { audits, findings = 0, incidents, accidents = 0, days, certs = 0 } = summary.hse?.k ?? {};
  return [
    { label: wt('hg.ov_h_audits'), main: [[numberText(audits)]], onPress: () => openHref(`/hse.php?pid=${pid}`) },
    { label: wt('hg.ov_h_findings'), main: [[numberText(findings), '', findings > 0]] },
    { label: wt('hg.ov_h_events'), main: [[numberText(incidents)]] },
    {
      label: wt('hg.ov_h_acc'),
      main: [[numberText(accidents), '', accidents > 0]],
      subs: [{ t: days == null ? wt('hg.ov_h_none') : wt('hg.ov_h_days', { n: days }) }],
    },
    {
      label: wt('hg.ov_h_certs'),
      main: [[numberText(certs), '', certs > 0]],
      subs: [{ t: wt('hg.ov_h_certs_s'), bad: certs > 0 }],
    },
  ];
}
