import { memo, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { QUEUED_MSG } from '@/core/offline/queue';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { cellOf } from '../cells';
import { ABSENCES, aboutText, absenceKey, cellText, elsewhereText, statusText } from '../texts';
import { valueAt } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { MOST_SCALE } from './sizes';

type Props = { sheet: Sheet; height: number };

/**
 * Stays above the grid: what is wrong with a cell, else whose cell the user has touched, else how cells are filled in. Its
 * height never changes, so that no cell moves under a finger.
 */
export const CellBar = memo(function CellBar({ sheet, height }: Props) {
  const { typed, hand, wrong, declined } = sheet.cells;
  const refused = useSyncExternalStore(typed.watch, () => wrong() ?? declined(sheet.days));
  const touched = useLive(hand);
  return (
    <View style={[styles.bar, { height }, refused && styles.refused]}>
      {refused ? (
        <Refused sheet={sheet} id={refused} />
      ) : touched ? (
        <Touched sheet={sheet} id={touched} />
      ) : (
        <TrText maxFontSizeMultiplier={MOST_SCALE} style={[WT.note, styles.text]}>
          {[`8 = ${wt('hg.pj_hours')}`, ...absenceKey(), wt('hg.pj_empty')].join(' · ')}
        </TrText>
      )}
    </View>
  );
});

type CellProps = { sheet: Sheet; id: string };

function Refused({ sheet, id }: CellProps) {
  const { month, cells, isWritable } = sheet;
  const { typed, titleOf, saveAgain, drop } = cells;
  const { error, isDeclined } = useSyncExternalStore(typed.watch, () => typed.read()[id]) ?? {};
  const { worker, day } = cellOf(id);
  const stored = isDeclined && t('Kayıtlı: {value}', { value: cellText(valueAt(month, worker, day)) || '—' });
  return (
    <>
      {/* Enlarged, its end would be cut off. */}
      <TrText role="alert" maxFontSizeMultiplier={1} numberOfLines={3} style={[styles.text, styles.error]}>
        {`${titleOf(id)}: ${stored || error}`}
      </TrText>
      {isWritable(day) && <Button title={wt('common.save')} onPress={() => saveAgain(id)} />}
      {isDeclined ? (
        <Button icon="x" a11y={wt('day.wp_reset')} onPress={() => drop(id)} />
      ) : (
        !isWritable(day) && <Button title={wt('common.cancel')} onPress={() => drop(id)} />
      )}
    </>
  );
}

/** The absences are buttons: number keys have no letters. */
function Touched({ sheet, id }: CellProps) {
  const { month, view, cells, waiting, isWritable } = sheet;
  const said = useLive(cells.note);
  const { worker, day } = cellOf(id);
  const person = month.team.find(({ worker_id }) => worker_id === worker);
  const elsewhere = elsewhereText(month.xhours[person?.person_id ?? '']?.[day]);
  // Only the day has room for it beside the name.
  const about = person && view !== 'day' ? aboutText(month, person) : [];
  const known = [elsewhere || statusText(month, day), ...about].filter(Boolean);

  function mark(letter: string) {
    cells.open(id);
    cells.type(id, letter);
    if (cells.save(id)) cells.go(id, 0, 1);
  }

  return (
    <>
      {/* What is cut off can be read in full. */}
      <Pressable
        role={about.length ? 'button' : undefined}
        disabled={!about.length}
        onPress={() => say(cells.titleOf(id), known.join('\n'))}
        style={styles.text}
      >
        <TrText maxFontSizeMultiplier={MOST_SCALE} numberOfLines={1} style={WT.cond}>
          {cells.titleOf(id)}
        </TrText>
        <TrText aria-live="polite" maxFontSizeMultiplier={MOST_SCALE} numberOfLines={2} style={styles.more}>
          {said || (waiting.has(id) && String(QUEUED_MSG)) || dotted(...known)}
        </TrText>
      </Pressable>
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
