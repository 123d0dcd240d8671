import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { Open } from '../host';
import type { HseTraining } from '../records';
import { paperHref, type View as Shown } from '../requests';
import { durationText, projectText, whenText } from '../rules';

type Props = { training: HseTraining; view: Shown; onOpen: (sheet: Open) => void };

export const TrainingRow = memo(function TrainingRow({ training, view, onOpen }: Props) {
  const { id, code, held_on, start_time, people, duration_min, topic, title, trainer } = training;
  const { status, signed, can_write } = training;
  const openList = () => openSite(paperHref(view, `tab=tr&id=${id}`));
  return (
    <View style={styles.row}>
      <PressRow isFirst onPress={() => onOpen({ sheet: 'training', id })}>
        <Row>
          <TrText style={WT.id}>{code}</TrText>
          <TrText style={WT.text}>{whenText(held_on, start_time)}</TrText>
          <TrText style={WT.note}>
            {dotted(wt('hse.s_people_n', { n: people.length }), durationText(duration_min))}
          </TrText>
        </Row>
        <TrText style={WT.bodyB}>{wt(`hse.topic.${topic}`)}</TrText>
        {!!title && <TrText style={WT.body}>{title}</TrText>}
        <TrText style={WT.note}>{dotted(!view.pid && projectText(training), trainer)}</TrText>
      </PressRow>
      <Row style={styles.buttons}>
        {status === 'planned' ? (
          <>
            <Button sm title={wt('hse.tr_blank')} onPress={openList} />
            {can_write && (
              <Button sm title={wt('hse.tr_done_btn')} onPress={() => onOpen({ sheet: 'complete', training })} />
            )}
          </>
        ) : signed ? (
          <Button sm title={wt('hse.tr_signed')} onPress={() => openSite(`/api/hse.php?a=tr_signed_get&id=${id}`)} />
        ) : (
          <Button sm title={wt('hse.tr_sig')} onPress={openList} />
        )}
      </Row>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { borderBottomWidth: 1, borderBottomColor: W.ln2 },
  buttons: { paddingHorizontal: 16, paddingBottom: 10 },
});
