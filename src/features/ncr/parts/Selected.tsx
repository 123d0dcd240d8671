import { useState } from 'react';
import { confirm, say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { shortened, t } from '@/core/texts';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { lastStage, partState, stageName } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrMulti } from '../records';
import { decideParts, useSeen } from './decide';
import { rightsOn } from './rules';
import { needSaved } from './usePart';

type Props = NcrPieceProps & {
  multi: NcrMulti;
  ids: number[];
  /** To another record. */
  onMove: () => void;
  onDone: () => void;
  onClose: () => void;
};

/** What can be done with the selected parts together. */
export function Selected({ record, multi, actions, ids, onMove, onDone, onClose }: Props) {
  const [stage, setStage] = useState(Math.min(1, lastStage(multi)));
  const seen = useSeen({ record, actions });

  const chosen = multi.parts.filter(({ id }) => ids.includes(id));
  const accepted = chosen.filter(part => partState(part, multi) === 'ok');
  const unaccepted = chosen.filter(part => !accepted.includes(part));

  /** What is accepted stays where it is until that is taken back. */
  async function setStages() {
    const left = ids.filter(id => !accepted.some(part => part.id === id));
    const stays = t('Kabul edilmiş, aşaması değişmez: {l}. Önce kabulü geri alın.', {
      l: shortened(accepted.map(({ label }) => label).join(', '), 120),
    });
    if (accepted.length && !left.length) throw new Error(stays);
    await decideParts(seen, left, stage);
    onDone();
    if (accepted.length) await say(stays);
  }

  async function remove() {
    // A first try had worked although its answer was lost.
    if (!ids.length) return onDone();
    const n = unaccepted.length;
    const freed = n ? t('{n} parça henüz kabul edilmedi, yine de serbest kalır.', { n }) : '';
    if (!(await confirm(wt('ncr.p_rem_q', { n: ids.length }), freed, wt('ncr.p_rem'), true))) return;
    await decideParts(seen, ids, 'remove');
    onDone();
  }

  const saved = (deed: () => unknown) => () => {
    needSaved(record, chosen);
    return deed();
  };
  const may = rightsOn(record);
  // A rejected part is free once it is out: only who checks it lets it go.
  const isRejected = unaccepted.some(({ rej }) => rej);
  return (
    <Sheet
      visible
      title={wt('ncr.p_sel', { n: ids.length })}
      onClose={onClose}
      actions={[
        may.edit && (may.check || !isRejected) && { label: wt('ncr.p_rem'), kind: 'ghost', onPress: saved(remove) },
        may.edit && { label: wt('ncr.mv_btn'), onPress: saved(onMove) },
        { label: wt('ncr.p_move'), primary: true, onPress: saved(setStages) },
      ]}
    >
      <Select
        label={wt('ncr.p_stage')}
        value={stage}
        options={multi.stages.map((each, i) => [i, stageName(each)] as const)}
        onChange={setStage}
      />
    </Sheet>
  );
}
