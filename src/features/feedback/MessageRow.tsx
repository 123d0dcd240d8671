import { Pressable, StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { push } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import type { FeedbackRow } from './records';
import { projectText, STATUSES } from './rules';

export function MessageRow({ message }: { message: FeedbackRow }) {
  const { id, status, page, url, body, created_at, user_name, role_name, has_shot } = message;
  const { text, tone } = STATUSES[status as keyof typeof STATUSES] ?? { text: status };
  return (
    <Pressable
      role="button"
      onPress={() => push({ pathname: '/feedback', params: { open: id } })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.head}>
        <TrText numberOfLines={1} style={[WT.id, styles.page]}>
          {page || url || '—'}
        </TrText>
        <Tag text={t(text)} tone={tone} />
      </View>
      <TrText numberOfLines={2} style={WT.body}>
        {body}
      </TrText>
      <TrText style={WT.r}>
        {dotted(fmtDT(created_at), user_name, role_name, projectText(message), has_shot && t('ekran görüntüsü'))}
      </TrText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2, paddingHorizontal: 12, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  pressed: { backgroundColor: W.press },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  page: { flexShrink: 1 },
});
