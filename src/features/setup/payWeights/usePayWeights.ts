import { useMemo, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { recordOf } from '@/core/keys';
import { mergeAs } from '@/core/mergeAs';
import { decimalParse, numCheck } from '@/core/numbers';
import { api } from '@/core/server/client';
import { useDraft } from '@/core/useDraft';
import { dropBase } from '@/steel/base';
import { type PayWeightRow, type PayWeightsBody, readPayWeights } from './records';
import { keyOf, scopeWeights, shareIn, shareText } from './rules';

/** What is in the fields, by part. */
type Shares = Record<string, string>;

const stored = (rows: readonly PayWeightRow[] = []): Shares =>
  Object.fromEntries(rows.map(row => [keyOf(row), shareText(row.w)]));

const asShown = mergeAs((text: string | undefined) => shareText(decimalParse(text)));

/** "8,25" stands there as "8,3" from then on, and may take the place of a share that reads so. */
const mergeShare = (known: string[], mine: string, now: string) => ({ ...asShown(known, mine, now), value: mine });

/** What each part of a project counts, where people decide that: loaded, typed and saved. */
export function usePayWeights(pid: number) {
  const query = useData(() => api(`/api/steps.php?a=weights&pid=${pid}`).then(readPayWeights), [pid], {
    offline: `shares|${pid}`,
  });
  const rows = query.data?.rows;
  const record = useMemo(() => stored(rows), [rows]);
  const { values, newer, edit, drop, saveOver, leave } = useDraft<Shares>(`shares ${pid}`, record);
  const textOf = (row: PayWeightRow) => values[keyOf(row)] ?? '';

  async function save() {
    numCheck(
      (rows ?? []).map(row => [row.no, textOf(row)]),
      decimalParse,
    );
    await saveOver({
      look: query.look,
      read: now => stored(now.rows),
      merge: recordOf(Object.keys(record), () => mergeShare),
      send(shares, _, now) {
        const items = now.rows.map(row => {
          const w = String(shareIn(row, shares[keyOf(row)] ?? '') ?? '');
          return { kind: row.kind, id: row.id, w };
        });
        const body: PayWeightsBody = { items };
        return api(`/api/steps.php?a=weights_save&pid=${pid}`, body).finally(() => dropBase(pid));
      },
    });
  }

  // The rows hold the same functions for good: typing draws one of them.
  const latest = useRef({ edit, drop });
  latest.current = { edit, drop };
  const actions = useRef({
    onType: (key: string, text: string) => latest.current.edit({ [key]: text }),
    onDrop: (key: string) => latest.current.drop([key]),
  }).current;

  return { query, textOf, newer, edit, save, leave, actions, weights: scopeWeights(rows ?? [], textOf) };
}
