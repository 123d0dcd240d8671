import { View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SimilarRequest } from '../records';

const STATES: Record<SimilarRequest['status'], string> = {
  requested: 'req',
  quoted: 'quote',
  approved: 'appr',
  ordered: 'ord',
};

type Props = {
  similar: SimilarRequest[];
  isSending: boolean;
  onSend: () => Promise<unknown>;
  onClose: () => void;
};

/** Shows what looks the same before it is asked for once more. */
export function DoubtSheet({ similar, isSending, onSend, onClose }: Props) {
  return (
    <Sheet
      visible
      title={wt('p5.buy.dup_t')}
      onClose={() => !isSending && onClose()}
      actions={[
        { label: t('Vazgeç'), disabled: isSending, onPress: onClose },
        { label: wt('p5.buy.dup_yes'), primary: true, onPress: onSend },
      ]}
    >
      <TrText style={WT.note}>{wt('p5.buy.dup_q')}</TrText>
      {similar.map(({ id, no, title, status, by, why, from, to }) => (
        <View key={id} style={{ gap: 2 }}>
          <TrText style={WT.bodyB}>{dotted(no, title)}</TrText>
          <TrText style={WT.note}>{dotted(wt(`p5.buy.st.${STATES[status] ?? 'req'}`), by)}</TrText>
          {why === 'rent' && <TrText style={WT.note}>{wt('p5.buy.dup_rent', { a: fmtD(from), b: fmtD(to) })}</TrText>}
        </View>
      ))}
    </Sheet>
  );
}
