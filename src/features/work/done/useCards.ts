import { useEffect, useRef, useState } from 'react';
import { confirm } from '@/core/dialogs';
import { liveStore } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { ShipUnplanBody } from '@/features/work/forms/records';
import { usePageSheet } from '@/kit/useSheet';
import { openHref } from '@/shell/links/openHref';
import { dropBase } from '@/steel/base';
import type { WorkUnit } from '@/steel/workRecords';
import { workMany, workShipKey } from '../units/model';
import { NO_FILTER } from '../units/rows';
import type { Cell } from './CellSheet';
import { type CardActions, pieceNo, type WorkForm } from './setting';
import { type Chosen, toggled } from './useList';
import type { Work } from './useWork';

/** What is selected and opened, and what can be done on the cards. */
export function useCards(work: Work, { reopened, setReopened, setFilter }: Chosen, part: string) {
  const { pid, query } = work;
  const [selected, setSelected] = useState<ReadonlySet<string>>(new Set());
  /** The part whose details show, and the one shown piece by piece. */
  const [detail, setDetail] = useState('');
  const [pieces, setPieces] = useState('');
  // Not a state of the page: opening a step draws its sheet alone.
  const [cell] = useState(() => liveStore<Cell | null>(null));
  const [form, openForm, closeForm] = usePageSheet<WorkForm>(`work ${pid}`);

  const isHere = query.data !== null;
  useEffect(() => {
    const units = part ? (query.data?.units ?? []) : [];
    const wanted = units.find(({ key }) => [part, `p:${part}`, `g:${part}`].includes(key));
    const unit = wanted ?? units.find(({ no }) => no === part);
    if (!unit) return;
    setDetail(unit.key);
    // Among thousands of parts it would be far down, or left out by the filter of the last visit.
    setFilter({ ...NO_FILTER, q: unit.no });
    if (workMany(unit)) setPieces(unit.key);
  }, [isHere]);

  async function unplan(unit: WorkUnit, piece = 0) {
    const body: ShipUnplanBody = { keys: [workShipKey(unit.key)], lean: 1, ...(piece && { n: 1 }) };
    try {
      await api(`/api/ship.php?a=plan_remove&pid=${pid}`, body);
    } finally {
      // Where only the answer was lost, another press would take one more piece.
      await work.refresh();
    }
  }

  const latest: CardActions = {
    onCell: (unit, column, piece) => cell.write({ unit, column, piece }),
    async onScope(unit, { key, name, top }) {
      if (work.isSaving) return;
      const yes = wt('hg.scope_in');
      if (!(await confirm(wt('hg.scope_in_q', { p: unit.no, s: name }), '', yes))) return;
      await api(`/api/work.php?a=scope_in&pid=${pid}`, { key: unit.key, step: top || key });
      dropBase(pid);
      work.tell(wt('hg.scope_in_ok'));
      await work.refresh();
    },
    async onUnplan(unit, piece) {
      await unplan(unit, piece);
      work.tell(wt('hg.ship_unplanned', { p: pieceNo(unit, piece) }));
    },
    async onReopen(unit) {
      const n = unit.ship.filter(place => place?.st === 'plan').length;
      if (n && query.data?.can.ship) {
        const title = t('{p}: {n} adet sevkiyat planından çıkacak', { p: unit.no, n });
        if (!(await confirm(title, t('Adımlar kapatılınca plana geri dönmez.'), wt('hg.reopen')))) return;
        await unplan(unit);
        work.tell(wt('hg.ship_unplanned', { p: unit.no }));
      }
      setReopened(now => new Set([...now, unit.key]));
    },
    onReclose: unit => setReopened(toggled(reopened, unit.key)),
    onForm: openForm,
    onReceive: () => openHref(`/sevkiyat.php?pid=${pid}`),
    onSelect: ({ key }) => setSelected(now => toggled(now, key)),
    onPieces: ({ key }) => setPieces(key),
    onDetail: ({ key }) => setDetail(now => (now === key ? '' : key)),
  };
  // The cards hold this object for good, or every press would draw them all.
  const actions = useRef(latest).current;
  Object.assign(actions, latest);

  return { actions, selected, setSelected, detail, pieces, setPieces, cell, form, closeForm };
}

export type Cards = ReturnType<typeof useCards>;
