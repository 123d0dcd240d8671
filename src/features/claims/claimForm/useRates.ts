import type { DataQuery } from '@/core/data/useData';
import { mergeRows } from '@/core/mergeRows';
import { amountParse, numCheck } from '@/core/numbers';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { rateBody, rateForm } from './form';
import { type ClaimDesk, reportsPath } from './requests';
import type { FormText } from './texts';

const formOf = ({ rates = [], pool, context }: ClaimDesk) => ({ rows: rateForm(rates, pool, context) });

/** What an hour costs on the claims of a project, while it is typed. */
export function useRates(pid: number, desk: ClaimDesk, query: DataQuery<ClaimDesk>, text: FormText) {
  const draft = useDraft(`claim rates ${pid}`, formOf(desk));

  async function look() {
    const now = await query.look();
    if (!now.rates) throw new Error(t('Yüklenemedi'));
    return now;
  }

  /** Undefined when nothing was sent. */
  async function save() {
    numCheck(
      draft.values.rows.map(({ rate }) => [text('rate'), rate]),
      amountParse,
    );
    return draft.saveOver({
      look,
      read: formOf,
      merge: { rows: mergeRows },
      send({ rows }, _, now) {
        const rates = rateBody(rows, now.rates ?? [], formOf(now).rows);
        return query.change(
          async () => {
            const reply = await api<{ ok?: unknown; error?: string }>(reportsPath(pid, 'rates_save'), { pid, rates });
            if (!reply.ok) throw new Error(`${text('saveError')}${reply.error || '?'}`);
            return reply;
          },
          shown => ({ ...shown, rates }),
        );
      },
    });
  }

  return { ...draft, rows: draft.values.rows, save };
}
