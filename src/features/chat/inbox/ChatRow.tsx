import { StyleSheet, View } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { PressRow } from '@/kit/PressRow';
import { W, WT } from '@/kit/tables';
import { push } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { ChatEntry } from './records';

/** The time of today, the date of any other day. */
const whenOf = (at = '') => (at.slice(0, 10) === today() ? at.slice(11, 16) : fmtD(at));

export function ChatRow({ entry, isFirst }: { entry: ChatEntry; isFirst: boolean }) {
  const { pid, number, name, unread = 0, last } = entry;
  const isNew = unread > 0;
  const preview = last ? [last.who, last.text].filter(Boolean).join(': ') : t('Henüz mesaj yok');
  return (
    <PressRow
      isFirst={isFirst}
      role="link"
      aria-label={[dotted(number, name), isNew && t('{n} okunmamış', { n: unread })].filter(Boolean).join(', ')}
      onPress={() => push({ pathname: '/chat', params: { pid: String(pid) } })}
      style={styles.row}
    >
      <View style={styles.badge}>
        <MIcon name="chat" acc={isNew ? W.red : undefined} />
      </View>
      <View style={styles.texts}>
        <View style={styles.head}>
          <TrText numberOfLines={2} style={[WT.body, styles.name, isNew && styles.new]}>
            <TrText style={WT.id}>{number || `#${pid}`}</TrText> {name}
          </TrText>
          <TrText style={WT.cap}>{whenOf(last?.at)}</TrText>
        </View>
        <View style={styles.head}>
          <TrText numberOfLines={1} style={[WT.text, styles.name, !isNew && styles.read]}>
            {preview}
          </TrText>
          {isNew && <TrText style={styles.count}>{unread > 99 ? '99+' : unread}</TrText>}
        </View>
      </View>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  badge: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: W.quiet,
  },
  texts: { flex: 1, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, minWidth: 0 },
  new: { fontFamily: F.sb },
  read: { color: W.mut },
  count: {
    ...WT.cap,
    minWidth: 22,
    paddingHorizontal: 6,
    borderRadius: W.r.pill,
    backgroundColor: W.red,
    color: W.onTone,
    textAlign: 'center',
  },
});
