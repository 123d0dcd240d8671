import { memo, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLive } from '@/core/liveStore';
import { QUEUED_MSG } from '@/core/offline/queue';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { cellOf } from '../cells';
import { ABSENCES, absenceKey, elsewhereText, statusText } from '../texts';
import type { Sheet } from '../useTimesheet';
import { MOST_SCALE } from './sizes';

type Props = { sheet: Sheet; height: number };

/**
 * Stays above the grid: what is wrong with a cell, else whose cell the user has touched, else how cells are filled in. Its
 * height never changes, so that no cell moves under a finger.
 */
export const CellBar = memo(function CellBar({ sheet, height }: Props) {
  const { typed, hand, wrong } = sheet.cells;
  const refused = useSyncExternalStore(typed.watch, () => wrong());
  const touched = useLive(hand);
  return (
    <View style={[styles.bar, { height }, refused && styles.refused]}>
      {refused ? (
        <Refused sheet={sheet} id={refused} />
      ) : touched ? (
        <Touched sheet={sheet} id={touched} />
      ) : (
        <TrText maxFontSizeMultiplier={MOST_SCALE} style={[WT.r, styles.text]}>
          {[`8 = ${wt('hg.pj_hours')}`, ...absenceKey(), wt('hg.pj_empty')].join(' · ')}
        </TrText>
      )}
    </View>
  );
});

type CellProps = { sheet: Sheet; id: string };

function Refused({ sheet, id }: CellProps) {
  const { typed, titleOf, save, drop } = sheet.cells;
  const error = useSyncExternalStore(typed.watch, () => typed.read()[id]?.error);
  return (
    <>
      {/* Enlarged, its end would be cut off. */}
      <TrText role="alert" maxFontSizeMultiplier={1} numberOfLines={3} style={[styles.text, styles.error]}>
        {titleOf(id)}: {error}
      </TrText>
      {sheet.isWritable(cellOf(id).day) ? (
        <Button title={wt('common.save')} onPress={() => save(id)} />
      ) : (
        <Button title={wt('common.cancel')} onPress={() => drop(id)} />
      )}
    </>
  );
}

/** The absences are buttons: number keys have no letters. */
function Touched({ sheet, id }: CellProps) {
  const { month, cells, waiting, isWritable } = sheet;
  const said = useLive(cells.note);
  const { worker, day } = cellOf(id);
  const person = month.team.find(({ worker_id }) => worker_id === worker);
  const elsewhere = elsewhereText(month.xhours[person?.person_id ?? '']?.[day]);

  function mark(letter: string) {
    cells.open(id);
    cells.type(id, letter);
    if (cells.save(id)) cells.go(id, 0, 1);
  }

  return (
    <>
      <View style={styles.text}>
        <TrText maxFontSizeMultiplier={MOST_SCALE} numberOfLines={1} style={WT.cond}>
          {cells.titleOf(id)}
        </TrText>
        <TrText aria-live="polite" maxFontSizeMultiplier={MOST_SCALE} numberOfLines={2} style={styles.more}>
          {said || (waiting.has(id) && String(QUEUED_MSG)) || elsewhere || statusText(month, day)}
        </TrText>
      </View>
      {isWritable(day) &&
        ABSENCES.map(([letter, word]) => <Button key={letter} title={wt(word)} onPress={() => mark(wt(letter))} />)}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: W.ln,
    backgroundColor: W.quiet,
  },
  refused: { borderColor: W.redLn, backgroundColor: W.redBg },
  text: { flex: 1 },
  error: face(F.r, 13, 16, W.red),
  more: face(F.r, 13, 16, W.mut),
});
