import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { AlertBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { costTotal } from '../costs/lines';
import type { ClaimsData } from '../model/records';
import { orderForm } from './orderForm';
import { cheapWarning } from './PriceFields';
import type { ChangeOrder } from './records';

type Props = {
  data: ClaimsData;
  /** As it is stored: what was typed has been saved before. */
  order: ChangeOrder;
  isBusy: boolean;
  /** It stays while he looks at the whole again. */
  note: string;
  onNote: (note: string) => void;
  onPdf: () => Promise<unknown>;
  onDecide: (isApproved: boolean) => Promise<unknown>;
  onClose: () => void;
};

/** For the management: the change order in short, and a yes or no. */
export function ApprovalSheet({ data, order, isBusy, note, onNote, onPdf, onDecide, onClose }: Props) {
  const { no, rev_no, date, subject, created_by, hrs, mat } = order;
  const form = orderForm(data, order);
  const cheap = cheapWarning(data, form);
  return (
    <Sheet
      visible
      title={wt('ek.mgr.dlg_t')}
      sub={dotted([no, toNumber(rev_no) > 0 && wt('ek.c.rev', { n: rev_no })].filter(Boolean).join(' '), fmtD(date))}
      onClose={onClose}
      actions={[
        { label: wt('rk.pdf'), disabled: isBusy, onPress: onPdf },
        { label: wt('ek.mgr.fix'), disabled: isBusy, onPress: () => onDecide(false) },
        { label: wt('ek.mgr.yes'), primary: true, disabled: isBusy, onPress: () => onDecide(true) },
      ]}
    >
      <TrText style={WT.body}>
        {wt('cl.d.amount')}:{' '}
        <TrText style={WT.bodyB}>{money(costTotal(form.hours, form.materials, data.trades))}</TrText>
      </TrText>
      <TrText style={WT.bodyB}>{subject.split('\n')[0]}</TrText>
      <TrText style={WT.note}>{wt('ek.mgr.meta', { n: created_by || '—', h: hrs.length, k: mat.length })}</TrText>
      {cheap ? (
        <AlertBox>{cheap}</AlertBox>
      ) : (
        !toNumber(data.contract_kg) && <TrText style={WT.note}>{wt('ek.mgr.no_ckg')}</TrText>
      )}
      <TextField
        multiline
        label={wt('ek.mgr.note')}
        hint={wt('ek.mgr.note_h')}
        maxLength={500}
        value={note}
        onChangeText={onNote}
      />
    </Sheet>
  );
}
