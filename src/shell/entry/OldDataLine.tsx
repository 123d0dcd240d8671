import { StyleSheet, View } from 'react-native';
import { useOldest } from '@/core/data/oldData';
import { fmtDT, stamp } from '@/core/dates';
import { t } from '@/core/texts';
import { Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';

/** Above a page that opens without a line: how old it is. */
export function OldDataLine() {
  const at = useOldest();
  if (!at) return null;
  return (
    <View aria-live="polite" style={styles.line}>
      <Txt v="meta" style={styles.text}>
        {t('Sunucuya ulaşılamadı — {d} durumu', { d: fmtDT(stamp('', new Date(at))) })}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: S.md, paddingVertical: S.xs, backgroundColor: C.wbg },
  text: { color: C.wtx },
});
