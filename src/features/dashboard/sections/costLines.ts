import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import type { ProjectCosts } from '@/features/dashboard/records';
import { costMoney } from '@/shared/charts/costData';
import { groupCompany } from '@/shared/rich/companies';
import { areaOrder } from './areas';

/** Hours that cost nothing because nobody has set their rate; empty when all have one. */
export function rateWarning({ labour_split: labour }: ProjectCosts): string {
  if (labour?.no_rate) return wt('ov.co.no_rate');
  if (!labour?.missing.length) return '';
  const missing = labour.missing.map(({ company, area, hours }) => {
    return `${groupCompany(company)} ${wt(`ov.co.a_${area}`)} (${numberText(hours)} ${wt('common.hours')})`;
  });
  return wt('ov.co.missing', { l: missing.join(', ') });
}

/** What was spent so far, of which budget, by which company, and what is still to come. */
export function costLead({ total, budget_total, cur, labour_split: labour, wait }: ProjectCosts): string {
  const v = costMoney(total, cur);
  const used = toNumber(budget_total)
    ? wt('ov.m.lead', {
        v,
        b: costMoney(budget_total, cur),
        p: numberText((toNumber(total) / toNumber(budget_total)) * 100),
      })
    : wt('ov.m.lead_nb', { v });
  const hoursOf = (company: 'tavik_tr' | 'tavik_de') =>
    sum(areaOrder(''), area => toNumber(labour?.hours?.[company]?.[area]));
  const isSplit = labour?.any_rate && hoursOf('tavik_de') > 0;
  return dotted(
    used,
    isSplit && wt('ov.co.split', { tr: numberText(hoursOf('tavik_tr')), de: numberText(hoursOf('tavik_de')) }),
    toNumber(wait?.hours) > 0 && wt('ov.co.wait', { h: numberText(wait?.hours), v: costMoney(wait?.cost, cur) }),
  );
}
