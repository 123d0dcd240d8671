import { StyleSheet } from 'react-native';
import { fmtD, fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ClaimsData, ClientAnswer, Obstruction } from '../model/records';
import { categoryText, daysText, isClient } from './rules';

const TONES: Record<ClientAnswer, string> = {
  '': 'bad',
  sent: 'prog',
  approved: 'done',
  partial: 'soon',
  rejected: 'bad',
};

type Props = {
  data: ClaimsData;
  notice: Obstruction;
  isFirst: boolean;
  onPress: () => void;
  onLetter: () => void;
  onEnd: () => void;
};

export function NoticeRow({ data, notice, isFirst, onPress, onLetter, onEnd }: Props) {
  const { can, me_id } = data;
  const { no, status, responsible, date_from, date_to, ended_on, description, affected, delay_days, cost_eur } = notice;
  const isVoid = status === 'void';
  const end = ended_on || date_to;
  const isOver = isVoid || status === 'ended';
  const mayEnd =
    responsible === 'intern' && !isOver && !!can.hind_int && (!!can.hind_write || notice.created_by_id === me_id);
  const isOurs = !isClient(data, responsible);
  return (
    <PressRow isFirst={isFirst} onPress={onPress}>
      <TrText style={WT.bodyB}>{dotted(no, categoryText(notice))}</TrText>
      <TrText style={WT.note}>
        {dotted(`${fmtD(date_from)} – ${end ? fmtD(end) : wt('eg.ongoing')}`, status === 'ended' && wt('cl.hs.ended'))}
      </TrText>
      <TrText numberOfLines={3} style={WT.body}>
        {description}
      </TrText>
      {!!affected && <TrText style={WT.note}>{affected}</TrText>}
      <TrText style={WT.note}>
        {dotted(
          wt(`cl.resp.${responsible}`),
          `${wt('eg.c.delay')}: ${wt('eg.days', { n: daysText(delay_days) })}`,
          !!can.money && `${wt('eg.c.cost')}: ${money(cost_eur, 'whole')}`,
        )}
      </TrText>
      <Letter data={data} notice={notice} isOurs={isOurs} />
      {!isOurs && !isVoid && (
        <Button sm icon="doc" title={wt('eg.letter_btn')} onPress={onLetter} style={styles.button} />
      )}
      {mayEnd && <Button sm icon="check" title={wt('hi.end')} onPress={onEnd} style={styles.button} />}
    </PressRow>
  );
}

/** What has become of the letter to the client. */
function Letter({ data: { can }, notice, isOurs }: Pick<Props, 'data' | 'notice'> & { isOurs: boolean }) {
  const { status, void_reason, responsible, client_ok, client_ok_on, approved_eur } = notice;
  if (status === 'void') {
    return (
      <Row>
        <Tag tone="mut" text={wt('cl.hs.void')} />
        <TrText style={[WT.note, styles.reason]}>{void_reason}</TrText>
      </Row>
    );
  }
  if (isOurs) return <TrText style={WT.note}>{wt(responsible === 'intern' ? 'hi.no_letter' : 'eg.tavik_no')}</TrText>;
  const answer = client_ok || '';
  const isPaid = answer === 'approved' || answer === 'partial';
  return (
    <Row>
      <Tag tone={TONES[answer]} text={`${wt(`eg.ok.${answer || 'none'}`)} ${fmtDM(client_ok_on)}`.trim()} />
      {isPaid && (
        <TrText style={WT.note}>
          {dotted(wt('eg.bill'), !!can.money && toNumber(approved_eur) !== 0 && money(approved_eur, 'whole'))}
        </TrText>
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  reason: { flexShrink: 1 },
  button: { alignSelf: 'flex-start', marginTop: 4 },
});
