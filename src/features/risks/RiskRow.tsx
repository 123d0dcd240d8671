import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Link } from '@/kit/Link';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { Risk } from './records';
import { categoryText, isRed } from './rules';
import { Score } from './Score';

type Props = {
  risk: Risk;
  can: boolean;
  isFirst: boolean;
  onPress: () => void;
  onMeet: () => void;
  onClose: () => Promise<unknown>;
};

export function RiskRow({ risk, can, isFirst, onPress, onMeet, onClose }: Props) {
  const { title, cat, source, score, status, tasks, link_label, link_href, owner, review_on, review_late } = risk;
  const isDone = status === 'closed';
  return (
    <PressRow isFirst={isFirst} onPress={onPress}>
      <View style={styles.head}>
        <Score score={score} />
        <TrText style={[WT.cap, status === 'watch' && styles.watch]}>{wt(`risk.st_${status}`)}</TrText>
      </View>
      <TrText numberOfLines={3} style={[WT.bodyB, isDone && styles.done]}>
        {title}
      </TrText>
      <TrText style={WT.note}>
        {dotted(
          categoryText(cat),
          wt(`risk.src_${source}`),
          tasks.length > 0 && wt('risk.n_tasks', { n: tasks.length }),
        )}
      </TrText>
      {!!link_label &&
        (link_href ? (
          <Link onPress={() => openHref(link_href)}>{link_label}</Link>
        ) : (
          <TrText style={WT.note}>{link_label}</TrText>
        ))}
      {(owner || review_on) && (
        <TrText style={WT.note}>
          {owner}
          {!!owner && !!review_on && ' · '}
          <TrText style={review_late && styles.late}>{fmtD(review_on)}</TrText>
        </TrText>
      )}
      {risk.can_close && <TrText style={[WT.cap, styles.ready]}>{wt('risk.can_close')}</TrText>}
      {can && (isRed(risk) || risk.can_close) && (
        <Row style={styles.deeds}>
          {isRed(risk) && <Button sm icon="cal" title={wt('risk.meet_btn')} onPress={onMeet} />}
          {risk.can_close && <Button sm icon="check" title={wt('risk.close_btn')} onPress={onClose} />}
        </Row>
      )}
    </PressRow>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  deeds: { marginTop: 5 },
  done: { color: W.mut },
  late: { color: W.red },
  ready: { color: W.ok },
  watch: { color: W.ink },
});
