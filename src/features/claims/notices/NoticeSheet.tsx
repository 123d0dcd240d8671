import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { openSite } from '@/shell/links/openHref';
import { ClaimPhotos } from '../model/ClaimPhotos';
import { Log } from '../model/Log';
import { Newer } from '../model/Newer';
import { OldTexts } from '../model/OldTexts';
import type { Responsible } from '../model/records';
import { AnswerFields } from './AnswerFields';
import { CostFields } from './CostFields';
import { LetterFields } from './LetterFields';
import { NOTICE_LABELS } from './noticeForm';
import { PeriodFields } from './PeriodFields';
import { CLIENT_SIDE, categoriesOf, isClient, logText } from './rules';
import { type NoticeProps, useNotice } from './useNotice';

const OUR_SIDE = ['tavik', 'supplier'] as const;

/** A notice of hindrance, its letter to the client and his answer. */
export function NoticeSheet({ onClose, ...props }: NoticeProps & { onClose: () => void }) {
  const { pid, data } = props;
  const { can, today, logs } = data;
  const canWrite = !!can.hind_write;
  const { name, notice, values, newer, question, edit, drop, store, remove } = useNotice(props);
  // With photos that wait for a line.
  const leave = useLeaveScreen();
  const [isUploading, setUploading] = useState(false);
  // Whoever saves while photos are on their way would leave them out.
  const isBusy = props.isBusy || isUploading;
  const onClient = isClient(data, values.responsible);
  const isReported = values.responsible === 'intern' && !!notice?.caused_by && isClient(data, notice.caused_by);
  const hasOwnLetter = onClient && values.doc_lang === 'tr';

  async function openLetter() {
    if (!onClient) throw new Error(wt('cl.h.letter_tavik'));
    const id = canWrite ? await store() : notice?.id;
    if (!id) return;
    onClose();
    openSite(`/project_reports.php?pid=${pid}#letter-${id}`);
  }

  const sides = (side: 'client' | 'tavik', codes: readonly Responsible[]) =>
    codes.map((code): Option<Responsible> => [code, dotted(wt(`cl.side.${side}`), wt(`cl.resp.${code}`))]);
  const text = { editable: canWrite };
  return (
    <>
      <Sheet
        visible
        title={notice ? dotted(notice.no, wt(`cl.cat.${notice.category}`)) : wt('eg.new')}
        sub={notice && fmtD(notice.date_from)}
        onClose={() => leave(onClose)}
        actions={[
          canWrite &&
            notice && {
              label: wt('rk.del'),
              kind: 'ghost',
              disabled: isBusy,
              onPress: async () => (await remove(notice)) && onClose(),
            },
          { label: wt('eg.letter_btn'), disabled: isBusy, onPress: openLetter },
          canWrite && {
            label: wt('common.save'),
            primary: true,
            disabled: isBusy,
            onPress: async () => (await store()) && onClose(),
          },
        ]}
      >
        <PeriodFields {...{ values, edit, canWrite, today }} />
        <Select
          label={wt('eg.f.cat')}
          disabled={!canWrite}
          value={values.category}
          // One reported on site may have a category that no new notice gets.
          options={[...new Set([...categoriesOf(data), values.category])].map(code => [code, wt(`cl.cat.${code}`)])}
          onChange={category => edit({ category })}
        />
        <Select
          label={wt('eg.f.resp')}
          disabled={!canWrite}
          value={values.responsible}
          options={[
            ...sides('client', CLIENT_SIDE),
            ...sides('tavik', notice?.responsible === 'intern' ? [...OUR_SIDE, 'intern'] : OUR_SIDE),
          ]}
          onChange={responsible => edit({ responsible })}
        />
        {isReported ? (
          <NoteBox>
            {t('Bildirene göre neden olan: {r}.', { r: wt(`cl.resp.${notice?.caused_by}`) })}
            {canWrite && ` ${t('Müşteriye yazı gidecekse onu yukarıda seçin.')}`}
          </NoteBox>
        ) : (
          !onClient && <AlertBox>{wt('eg.f.tavik')}</AlertBox>
        )}
        <TextField
          {...text}
          multiline
          label={`${wt('eg.f.desc')} *`}
          hint={dotted(wt('eg.f.desc_h'), hasOwnLetter && t('Müşteriye yazıda da bu metin yer alır'))}
          maxLength={8000}
          value={values.description}
          onChangeText={description => edit({ description })}
        />
        <TextField
          {...text}
          label={wt('eg.f.aff')}
          placeholder={wt('eg.f.aff_ph')}
          maxLength={2000}
          value={values.affected}
          onChangeText={affected => edit({ affected })}
        />
        <TextField
          {...text}
          label={wt('eg.f.days')}
          placeholder={wt('cl.hf.days_h')}
          keyboardType="decimal-pad"
          maxLength={7}
          value={values.delay_days}
          onChangeText={delay_days => edit({ delay_days })}
        />
        {hasOwnLetter && (
          <TextField
            {...text}
            multiline
            label={wt('eg.f.meas')}
            hint={wt('eg.f.meas_h')}
            placeholder={wt('eg.f.internal_ph')}
            maxLength={4000}
            value={values.measures_tr}
            onChangeText={measures_tr => edit({ measures_tr })}
          />
        )}
        {!!notice?.tasks.length && (
          <NoteBox>{wt('eg.legacy_tasks', { n: notice.tasks.map(({ name: task }) => task).join(', ') })}</NoteBox>
        )}
        {can.money && <CostFields {...{ values, edit, canWrite }} trades={data.trades} />}
        <ClaimPhotos
          {...{ pid, canWrite }}
          of={name}
          photos={values.photos}
          onChange={edit}
          onUploading={setUploading}
        />
        {onClient && <AnswerFields {...props} {...{ notice, values, edit, canWrite }} />}
        <LetterFields {...{ data, values, edit, canWrite, onClient }} late={notice?.letter_late} />
        <TextField
          {...text}
          multiline
          label={wt('eg.f.internal')}
          hint={wt('eg.f.internal_h')}
          placeholder={wt('eg.f.internal_ph')}
          maxLength={4000}
          value={values.measures}
          onChangeText={measures => edit({ measures })}
        />
        <Log lines={logs.hind[notice?.id ?? 0]} read={logText} />
        <Newer {...{ newer, drop }} labels={NOTICE_LABELS} />
      </Sheet>
      <OldTexts {...{ question, values, edit }} l={wt(`rk.lang_${values.doc_lang}`)} />
    </>
  );
}
