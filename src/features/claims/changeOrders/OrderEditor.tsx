import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { NewerNote } from '@/shared/forms/NewerNote';
import { openSite } from '@/shell/links/openHref';
import { ClaimPhotos } from '../model/ClaimPhotos';
import { Log } from '../model/Log';
import { Newer } from '../model/Newer';
import { OldTexts } from '../model/OldTexts';
import { ApprovalBox } from './ApprovalBox';
import { ApprovalSheet } from './ApprovalSheet';
import { DecisionFields } from './DecisionFields';
import { OrderFields } from './OrderFields';
import { ORDER_LABELS } from './orderForm';
import { PriceFields } from './PriceFields';
import { RevisionFields } from './RevisionFields';
import { type OrderProps, useOrder } from './useOrder';

export function OrderEditor({ onClose, ...props }: OrderProps & { onClose: () => void }) {
  const { pid, data, order } = props;
  const { today, can, logs } = data;
  const canWrite = !!can.nt_write;
  const form = useOrder(props);
  const { values, newer, edit, drop, store } = form;
  // With photos that wait for a line, and the word of the management.
  const leave = useLeaveScreen();
  const [isUploading, setUploading] = useState(false);
  const [isDeciding, setDeciding] = useState(false);
  const word = useDraft(`change order word ${pid} ${order?.id ?? 'new'}`, { note: '' });
  // Whoever saves while photos are on their way would leave them out.
  const isBusy = props.isBusy || isUploading;

  async function openPdf() {
    const id = canWrite ? await store() : order?.id;
    if (!id) return;
    onClose();
    openSite(`/project_reports.php?pid=${pid}#nt-${id}`);
  }

  if (order && isDeciding) {
    return (
      <ApprovalSheet
        {...{ data, order, isBusy }}
        note={word.values.note}
        onNote={note => word.edit({ note })}
        onPdf={openPdf}
        onDecide={async isApproved => {
          await word.sending(form.answer(order, isApproved, word.values.note));
          word.drop();
          onClose();
        }}
        onClose={() => setDeciding(false)}
      />
    );
  }

  const isEarly = canWrite && !order?.mgr?.ok && (order?.status ?? 'draft') === 'draft' && values.status !== 'draft';
  return (
    <>
      <Sheet
        visible
        title={order ? dotted(order.no, wt('ek.title')) : wt('ek.new')}
        sub={fmtD(order?.date)}
        onClose={() => leave(onClose)}
        actions={[
          canWrite &&
            order && {
              label: wt('rk.del'),
              kind: 'ghost',
              disabled: isBusy,
              onPress: async () => (await form.remove(order)) && onClose(),
            },
          (canWrite || order) && { label: wt('rk.pdf'), disabled: isBusy, onPress: openPdf },
          canWrite && {
            label: wt('common.save'),
            primary: true,
            disabled: isBusy,
            onPress: async () => (await store()) && onClose(),
          },
        ]}
      >
        {order && (
          <ApprovalBox
            {...{ order, can, isBusy }}
            onAsk={async () => {
              if (canWrite && !(await store())) return;
              await form.askApproval(order);
              onClose();
            }}
            onDecide={async () => {
              if (!canWrite || (await store(true))) setDeciding(true);
            }}
          />
        )}
        <OrderFields {...{ order, values, edit, canWrite, today }} />
        <RevisionFields revisions={values.rev} canWrite={canWrite} onChange={rev => edit({ rev })} />
        <NewerNote
          text={newer.rev?.map(({ rev, pos, txt, det }) => dotted(rev, pos, txt, det)).join('\n')}
          onDrop={() => drop(['rev'])}
        />
        <PriceFields {...{ pid, data, values, edit, canWrite }} />
        <ClaimPhotos
          {...{ pid, canWrite }}
          of={form.name}
          photos={values.photos}
          captions={values.captions}
          onChange={edit}
          onUploading={setUploading}
        />
        <DecisionFields
          {...{ values, edit, canWrite }}
          amountLabel={wt('ek.f.ok_eur')}
          warning={isEarly ? wt('ek.mgr.warn_st') : ''}
        />
        <NoteBox>{wt('ek.f.all_edit')}</NoteBox>
        <Log lines={logs.nt[`ek:${order?.id}`]} />
        <Newer {...{ newer, drop }} labels={ORDER_LABELS} />
      </Sheet>
      <OldTexts {...{ values, edit }} question={form.question} l={wt(`rk.lang_${values.lang}`)} />
    </>
  );
}
