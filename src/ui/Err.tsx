import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Btn } from './Btn';
import { Icon } from './Icon';
import { Txt } from './Txt';
import { C, RAD, S } from './theme';

type Props = { text?: string | null; onRetry?: () => unknown };

/** What went wrong: a box with a way to try again, or one quiet line. Nothing for an empty text. */
export function Err({ text, onRetry }: Props) {
  if (!text) return null;
  if (!onRetry) {
    return (
      <View aria-live="polite" style={styles.line}>
        <Icon name="alert-circle" size={16} color={C.red} style={styles.lineIcon} />
        <Txt v="meta" style={styles.text}>
          {text}
        </Txt>
      </View>
    );
  }
  return (
    <View aria-live="polite" style={styles.box}>
      <View style={styles.row}>
        <Icon name="alert-triangle" color={C.red} />
        <Txt v="bodyB" style={styles.text}>
          {text}
        </Txt>
      </View>
      <Btn small icon="refresh-cw" title={t('Tekrar dene')} onPress={onRetry} style={styles.retry} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: S.sm,
    padding: S.md,
    backgroundColor: C.redBg,
    borderWidth: 1,
    borderColor: C.redLn,
    borderRadius: RAD.ctl,
  },
  row: { flexDirection: 'row', gap: S.sm },
  line: { flexDirection: 'row', gap: S.xs },
  lineIcon: { marginTop: 2 },
  text: { flex: 1, color: C.red },
  retry: { alignSelf: 'flex-start' },
});
