import { StyleSheet, View } from 'react-native';
import { QUEUED_MSG } from '@/core/offline/queue';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { Totals } from './crew/Totals';
import type { OpenDay } from './useDay';
import type { DaySaving } from './useDaySave';

type Props = { open: OpenDay; saving: DaySaving };

/** How the day stands, and the way to save it. */
export function DayFooter({ open, saving }: Props) {
  const { shown, isWaiting, refused } = open;
  const { status, save, mergeNewer, dropOwn } = saving;
  if (!shown) return null;
  if (shown.isNews) {
    return (
      <View style={styles.choice}>
        <TrText style={[styles.state, styles.unsaved]}>
          {`${t('Bu arada başkası kaydetti')}. ${t('Kaydedilmedi — hiçbir şey yazılmadı. Seçin:')}`}
        </TrText>
        <View style={styles.buttons}>
          <Button kind="pri" title={t('Birleştir')} onPress={mergeNewer} style={styles.grow} />
          <Button title={t('Benimkini at')} onPress={dropOwn} style={styles.grow} />
        </View>
        <Button kind="ghost" title={t('Benimkini üzerine yaz')} onPress={() => save(true)} />
      </View>
    );
  }
  const isUnsaved = shown.isDirty || !!refused;
  const state = dotted(status, isUnsaved ? wt('day.unsaved') : isWaiting && String(QUEUED_MSG));
  return (
    <View style={styles.foot}>
      <View style={styles.line}>
        <View style={styles.totals}>
          <Totals form={shown.form} />
        </View>
        <Button kind="pri" icon="check" title={wt('day.save')} onPress={() => save()} />
      </View>
      {/* Beside the button it would be a tall column on a small phone. */}
      {state !== '' && (
        <TrText aria-live="polite" style={[styles.state, isUnsaved && styles.unsaved]}>
          {state}
        </TrText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  totals: { flex: 1 },
  state: face(F.sb, 13, 17, W.ok),
  unsaved: { color: W.wtx },
  choice: { flex: 1, gap: 8 },
  buttons: { flexDirection: 'row', gap: 8 },
  grow: { flexGrow: 1, flexBasis: 120 },
});
