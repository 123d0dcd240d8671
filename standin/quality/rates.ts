import type { Area } from '@/steel/records';
import { addDays, today } from '../days';
import { isOpen, ncrs } from '../ncr/ncrs';
import type { State } from '../state';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { inspections } from './inspections';
import { type Stage, stageName, stagesOf } from './stages';

/** How much each stage of the plan has rejected: so far, in the latest four weeks and in the four before. */
export function failureRates(state: State, pid: number, lang?: string) {
  const checks = inspections(state, pid);
  const reports = ncrs(state, pid);
  const [month, before] = [addDays(today(), -28), addDays(today(), -56)];

  const row = (area: Area, stage?: Stage) => {
    const { key } = stage ?? { key: '' };
    const done = checks.filter(
      check => check.area === area && check.stage_key === key && /passed|failed/.test(check.status),
    );
    const count = (from = '', to = '9') => {
      const own = done.filter(({ done_at = '' }) => done_at >= from && done_at < to);
      return [own.length, own.filter(({ status }) => status === 'failed').length] as const;
    };
    const [[n, bad], [n4, bad4], [np, badp]] = [count(), count(month), count(before, month)];
    const open = reports.filter(ncr => ncr.area_sel === area && ncr.insp?.stage_key === key && isOpen(ncr)).length;
    const name = stage ? stageName(stage, lang) : textIn(lang, 'in.qx_stage_none');
    return { key, name, n, bad, n4, bad4, np, badp, open };
  };
  const areaOf = (area: Area) => {
    const own = stagesOf(state, pid).filter(stage => stage.area === area);
    // What was checked without the plan counts too.
    const rows = [...own, undefined].map(stage => row(area, stage)).filter(({ n }) => n);
    return {
      rows,
      rework_h: sum(reports, ncr => ncr.area_sel === area && ncr.hours_manual),
      open_total: reports.filter(ncr => ncr.area_sel === area && isOpen(ncr)).length,
    };
  };
  return { shop: areaOf('shop'), site: areaOf('site') };
}
