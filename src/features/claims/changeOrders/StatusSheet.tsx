import { useData } from '@/core/data/useData';
import { checkSeen, decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { keysOf } from '@/core/keys';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { askClaim } from '../claimForm/requests';
import { checkFigures, typedAmount } from '../costs/lines';
import type { ClaimsHost } from '../host';
import { Log } from '../model/Log';
import { Newer } from '../model/Newer';
import type { ChangeOrderRow, ClaimsData } from '../model/records';
import { askClaims } from '../model/request';
import { DecisionFields } from './DecisionFields';
import { approvedText, DECISION_LABELS } from './orderForm';
import { isPaid, priceText, rowKey, titleOf } from './rules';

const formOf = ({ status, approved, sent_on, decided_on, note }: ChangeOrderRow) => ({
  status,
  approved: approvedText(status, approved),
  sent_on: sent_on ?? '',
  decided_on: decided_on ?? '',
  note: note ?? '',
});

type Whole = { row: ChangeOrderRow; content: object };

type Props = ClaimsHost & { row: ChangeOrderRow; onClose: () => void };

/** What the client says to a claim that isn't written here. */
export function StatusSheet({ pid, data, look, send, tell, isBusy, row: opened, onClose }: Props) {
  const key = rowKey(opened);
  const findIn = ({ nachtrag }: ClaimsData) => nachtrag.find(each => rowKey(each) === key);
  const row = findIn(data) ?? opened;
  const { src, id, no, amount, currency } = row;
  const canWrite = !!data.can.nt_write;
  const { values, newer, edit, drop, leave, saveOver } = useDraft(`claim status ${pid} ${key}`, formOf(row));

  /** What goes with it when it is deleted: the list shows a line of it. */
  const content = useData(async () => (src === 'nr' && canWrite ? askClaim(pid, String(id)) : {}), [pid, key]);

  async function save() {
    if (isPaid(values.status)) checkFigures([[wt('cl.d.approved'), values.approved]]);
    const saved = await saveOver({
      look,
      read(now) {
        const latest = findIn(now);
        return latest && formOf(latest);
      },
      send({ approved, ...form }, changes, now) {
        const latest = findIn(now) ?? row;
        // The client has decided about what the user sees; the approved amount follows from the state.
        if ('status' in changes) checkSeen(row, latest, ['approved', ...keysOf(changes)]);
        const approved_eur = typedAmount(approved, formOf(latest).approved, latest.approved);
        return send('nt_status', { src, id, ...form, approved_eur });
      },
    });
    if (!saved) return;
    tell(wt('common.saved'));
    onClose();
  }

  async function remove() {
    if (!(await confirm(wt('rk.del'), wt('rp.del_q'), wt('rk.del'), true))) return;
    await decide({
      shown: { row, content: content.data ?? (await content.look()) } as Whole | undefined,
      async look() {
        const now = findIn(await look());
        return now && { row: now, content: await content.look() };
      },
      find: now => now,
      wanted: null,
      send: () =>
        send(async () => {
          await api(`/reports.php?action=nt_delete&pid=${pid}`, { pid, id });
          return askClaims(pid);
        }),
    });
    drop();
    tell(wt('rk.deleted'));
    onClose();
  }

  const openForm = () =>
    leave(() => {
      onClose();
      openHref(`/nachtrag.php?pid=${pid}&id=${encodeURIComponent(String(id))}`);
    });

  return (
    <Sheet
      visible
      title={wt('cl.d.status')}
      sub={dotted(no, titleOf(row))}
      onClose={() => leave(onClose)}
      actions={[
        canWrite && src === 'nr' && { label: wt('rk.del'), kind: 'ghost', disabled: isBusy, onPress: remove },
        canWrite && { label: wt('common.save'), primary: true, disabled: isBusy, onPress: save },
      ]}
    >
      <TrText style={WT.body}>
        {wt('cl.d.amount')}: <TrText style={WT.bodyB}>{priceText(amount, currency)}</TrText>
      </TrText>
      {src === 'nr' && <TrText style={WT.note}>{wt('ek.legacy')}</TrText>}
      {src === 'nr' && canWrite && <Button icon="edit" title={wt('ek.legacy_open')} onPress={openForm} />}
      {!!currency && currency !== 'EUR' && <TrText style={WT.note}>{wt('cl.d.cur_hint', { c: currency })}</TrText>}
      <DecisionFields
        {...{ values, edit, canWrite }}
        amountLabel={wt('cl.d.approved')}
        amountHint={wt('cl.d.approved_h')}
      />
      {src === 'ni' && <NoteBox>{wt('cl.d.ni_hint')}</NoteBox>}
      <Log lines={data.logs.nt[key]} />
      <Newer {...{ newer, drop }} labels={{ ...DECISION_LABELS, approved: 'cl.d.approved' }} />
    </Sheet>
  );
}
