import { StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { PressRow } from '@/kit/PressRow';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { push } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import type { FeedbackRow } from './records';
import { projectText, STATUSES } from './rules';

export function MessageRow({ message, isFirst }: { message: FeedbackRow; isFirst: boolean }) {
  const { id, status, page, url, body, created_at, user_name, role_name, has_shot } = message;
  const { text, tone } = STATUSES[status as keyof typeof STATUSES] ?? { text: status };
  return (
    <PressRow isFirst={isFirst} onPress={() => push({ pathname: '/feedback', params: { open: id } })}>
      <View style={styles.head}>
        <TrText numberOfLines={1} style={[WT.id, styles.page]}>
          {page || url || '—'}
        </TrText>
        <Tag text={t(text)} tone={tone} />
      </View>
      <TrText numberOfLines={2} style={WT.body}>
        {body}
      </TrText>
      <TrText style={WT.note}>
        {dotted(fmtDT(created_at), user_name, role_name, projectText(message), has_shot && t('ekran görüntüsü'))}
      </TrText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  page: { flexShrink: 1 },
});
