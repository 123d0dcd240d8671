import { useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import type { LiveStore } from '@/core/liveStore';
import { NumIn } from '@/kit/NumIn';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { partKey } from '../../day/dayForm';
import { wholePercent } from '../../day/items/itemRules';
import type { DayPart, DayStep } from '../../day/records';
import type { Edits } from './rules';

type Props = { part: DayPart; step: DayStep; edits: LiveStore<Edits>; canEdit: boolean };

/** How far a step of a part is. While it is typed nothing else is drawn anew. */
export function StepCell({ part, step, edits, canEdit }: Props) {
  const key = partKey(part);
  const id = `${key} ${step.key}`;
  const stored = toNumber(part.pct[step.key]);
  const typed = useSyncExternalStore(edits.watch, () => edits.read()[id]?.pct);
  if (part.off.includes(step.key)) return <TrText style={WT.note}>—</TrText>;

  function change(value: number | '') {
    const { [id]: known, ...others } = edits.read();
    const pct = Number(value);
    const edit = { part: key, step: step.key, pct, old: known ? known.old : stored };
    edits.write(pct === stored ? others : { ...others, [id]: edit });
  }

  return (
    <NumIn
      value={typed ?? stored}
      limit={wholePercent}
      disabled={!canEdit}
      a11y={`${part.label} · ${step.name}`}
      onChange={change}
      style={typed === undefined ? stored >= 99.95 && styles.done : styles.changed}
    />
  );
}

const styles = StyleSheet.create({
  done: { backgroundColor: W.okBg },
  changed: { borderColor: W.wln, backgroundColor: W.wbg },
});
