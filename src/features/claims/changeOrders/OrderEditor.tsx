import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { Fold } from '@/kit/Fold';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { NewerNote } from '@/shared/forms/NewerNote';
import { openSite } from '@/shell/links/openHref';
import { ClaimPhotos } from '../model/ClaimPhotos';
import { Log } from '../model/Log';
import { Newer } from '../model/Newer';
import { OldTexts } from '../model/OldTexts';
import { ApprovalBox } from './ApprovalBox';
import { ApprovalSheet } from './ApprovalSheet';
import { DecisionFields } from './DecisionFields';
import { clientText, ORDER_LABELS, revised } from './orderForm';
import { PriceFields } from './PriceFields';
import { RevisionFields } from './RevisionFields';
import { type OrderProps, useOrder } from './useOrder';

export function OrderEditor({ onClose, ...props }: OrderProps & { onClose: () => void }) {
  const { pid, data, order } = props;
  const { today, can, logs } = data;
  const canWrite = !!can.nt_write;
  const form = useOrder(props);
  const { values, newer, edit, drop, leave, store } = form;
  const [isUploading, setUploading] = useState(false);
  const [isDeciding, setDeciding] = useState(false);
  const [isImpactOpen, setImpactOpen] = useState(false);
  const name = `change order photos ${pid} ${order?.id ?? 'new'}`;
  const word = useDraft(`change order word ${pid} ${order?.id ?? 'new'}`, { note: '' });
  // Whoever saves while photos are on their way would leave them out.
  const isBusy = props.isBusy || isUploading;
  const close = () => leave(() => word.leave(onClose));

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
          await form.answer(order, isApproved, word.values.note);
          word.drop();
          onClose();
        }}
        onClose={() => setDeciding(false)}
      />
    );
  }

  const text = { editable: canWrite };
  const isEarly = canWrite && !order?.mgr?.ok && (order?.status ?? 'draft') === 'draft' && values.status !== 'draft';
  const translated = clientText(values.lang);
  return (
    <>
      <Sheet
        visible
        title={order ? dotted(order.no, wt('ek.title')) : wt('ek.new')}
        sub={fmtD(order?.date)}
        onClose={close}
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
        <TextField
          {...text}
          multiline
          label={wt('ek.f.subject')}
          hint={wt('ek.f.subject_h')}
          placeholder={wt('ek.f.subject_ph')}
          maxLength={8000}
          value={values.subject}
          onChangeText={subject => edit({ subject })}
        />
        <Row>
          <DateField
            {...EVER}
            style={half}
            disabled={!canWrite}
            label={wt('ek.f.date')}
            value={values.date}
            onChange={date => edit({ date })}
          />
          <TextField
            {...text}
            style={half}
            label={wt('ek.f.revno')}
            hint={wt('ek.f.revno_h')}
            keyboardType="number-pad"
            maxLength={2}
            value={values.rev_no}
            onChangeText={typed => edit(revised(typed, today, order))}
          />
        </Row>
        <Select
          label={wt('rk.doc_lang')}
          hint={wt('rk.doc_lang_h')}
          disabled={!canWrite}
          value={values.lang}
          options={['de', 'tr', 'en'].map((code): Option => [code, wt(`rk.lang_${code}`)])}
          onChange={lang => edit({ lang })}
        />
        {translated && (
          <TextField
            {...text}
            multiline
            label={wt('ek.f.subject_l', { l: wt(`rk.lang_${values.lang}`) })}
            hint={values[translated] ? undefined : wt('cl.old_none')}
            maxLength={8000}
            value={values[translated]}
            onChangeText={typed => edit({ [translated]: typed })}
          />
        )}
        <TextField
          {...text}
          label={wt('ek.f.ordered')}
          placeholder={wt('ek.f.ordered_ph')}
          maxLength={200}
          value={values.ordered_by}
          onChangeText={ordered_by => edit({ ordered_by })}
        />
        <Fold
          title={wt('ek.f.impact')}
          sub={dotted(values.impact_days && `${values.impact_days} ${wt('ek.f.impact_d')}`, values.impact_text)}
          isOpen={isImpactOpen}
          onToggle={() => setImpactOpen(!isImpactOpen)}
        >
          <TextField
            {...text}
            label={dotted(wt('ek.f.impact'), wt('ek.f.impact_d'))}
            keyboardType="decimal-pad"
            value={values.impact_days}
            onChangeText={impact_days => edit({ impact_days })}
          />
          <TextField
            {...text}
            multiline
            label={wt('ek.f.impact_t')}
            maxLength={1000}
            value={values.impact_text}
            onChangeText={impact_text => edit({ impact_text })}
          />
        </Fold>
        <RevisionFields revisions={values.rev} canWrite={canWrite} onChange={rev => edit({ rev })} />
        <NewerNote
          text={newer.rev?.map(({ rev, pos, txt, det }) => dotted(rev, pos, txt, det)).join('\n')}
          onDrop={() => drop(['rev'])}
        />
        <PriceFields {...{ pid, data, values, edit, canWrite }} />
        <ClaimPhotos
          {...{ pid, canWrite }}
          of={name}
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
