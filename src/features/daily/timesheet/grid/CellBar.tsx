import { memo, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLive } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { cellOf } from '../cells';
import { ABSENCES, absenceKey, elsewhereText, statusText } from '../texts';
import type { Sheet } from '../useTimesheet';
import { MOST_SCALE } from './sizes';

/**
 * Stays above the grid: what is wrong with a cell, else whose cell the user has touched, with the absences that his number
 * keys don't have, else how cells are filled in. Its height never changes, so that no cell moves under a finger.
 */
export const CellBar = memo(function CellBar({ sheet, height }: { sheet: Sheet; height: number }) {
  const { month, cells, isWritable } = sheet;
  const { typed, hand, note, titleOf, type, open, save, go } = cells;
  const wrong = useSyncExternalStore(typed.watch, () => cells.wrong());
  const error = useSyncExternalStore(typed.watch, () => typed.read()[wrong ?? '']?.error);
  const touched = useLive(hand);
  const said = useLive(note);

  if (wrong) {
    return (
      <View role="alert" style={[styles.bar, { height }, styles.wrong]}>
        <TrText maxFontSizeMultiplier={MOST_SCALE} numberOfLines={3} style={[styles.text, styles.error]}>
          {titleOf(wrong)}: {error}
        </TrText>
        <Button title={wt('common.save')} onPress={() => save(wrong)} />
      </View>
    );
  }

  if (!touched) {
    const words = [`8 = ${wt('hg.pj_hours')}`, ...absenceKey(), wt('hg.pj_empty')];
    return (
      <View style={[styles.bar, { height }]}>
        <TrText maxFontSizeMultiplier={MOST_SCALE} style={[WT.r, styles.text]}>
          {words.join(' · ')}
        </TrText>
      </View>
    );
  }

  const { worker, day } = cellOf(touched);
  const person = month.team.find(({ worker_id }) => worker_id === worker);
  const more = said || elsewhereText(month.xhours[person?.person_id ?? '']?.[day]) || statusText(month, day);

  function mark(letter: string) {
    open(touched);
    type(touched, letter);
    if (save(touched)) go(touched, 0, 1);
  }

  return (
    <View style={[styles.bar, { height }]}>
      <View style={styles.text}>
        <TrText maxFontSizeMultiplier={MOST_SCALE} numberOfLines={1} style={WT.cond}>
          {titleOf(touched)}
        </TrText>
        <TrText maxFontSizeMultiplier={MOST_SCALE} aria-live="polite" numberOfLines={1} style={WT.r}>
          {more}
        </TrText>
      </View>
      {isWritable(day) &&
        ABSENCES.map(([letter, word]) => <Button key={letter} title={wt(word)} onPress={() => mark(wt(letter))} />)}
    </View>
  );
});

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
  text: { flex: 1 },
  wrong: { borderColor: W.redLn, backgroundColor: W.redBg },
  error: face(F.r, 13, 16, W.red),
});
