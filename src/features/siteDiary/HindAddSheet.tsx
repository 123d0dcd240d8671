import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nowHM } from '@/core/dates';
import { useLive } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import { useRecordForm } from '@/core/useRecordForm';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { timeCheck } from '@/shared/forms/calendar/when';
import { DraftText } from '@/shared/forms/DraftText';
import { PickedPhotos } from '@/shared/forms/PickedPhotos';
import { type PickedPhoto, preparing } from '@/ui/photos';
import { TrText } from '@/ui/TrText';
import type { Responsible } from '../claims/model/records';
import { isClient } from '../claims/notices/rules';
import { useDiary } from './host';
import { foreignLang, longDay } from './rules';
import { useUpload } from './useUpload';

const EMPTY = { to: '', description: '', affected: '', letter: '', affected_l: '', photos: [] as PickedPhoto[] };

const LONGEST = 2000;

type Reply = { no?: string };

/**
 * Tells, from the site, what hinders the work: with the words for the client's letter, where he speaks another language. Of
 * what we have caused ourselves he gets neither letter nor photos.
 */
export function HindAddSheet({ onClose }: { onClose: () => void }) {
  const { pid, data: week, day, look, send, tell } = useDiary();
  const { hind_cats, hind_resp, today } = week;
  const [now, setNow] = useState(nowHM);
  const form = useRecordForm({
    name: `diary hindrance ${pid} ${day.date}`,
    host: { data: week, look },
    rows: ({ hind }) => Object.entries(hind).map(([id, each]) => ({ id, ...each })),
    formOf: () => ({
      ...EMPTY,
      category: hind_cats[0] ?? '',
      responsible: hind_resp[0] ?? '',
      from: day.date === today ? now : '',
    }),
    textOf: ({ description }) => description,
    check({ description, from, to }) {
      if (!description.trim()) throw new Error(wt('dy.err_hind_desc'));
      timeCheck([
        [wt('dy.h_from'), from],
        [wt('dy.h_to'), to],
      ]);
    },
    async create({ photos, ...typed }): Promise<Reply | undefined> {
      const pdf = isClient({}, typed.responsible as Responsible);
      const photo_ids = photos.length ? await upload(photos, { pdf }) : [];
      return send<Reply>('hind_add', { day: day.date, ...trimmed(typed), photo_ids });
    },
    found: ({ no, desc }) => ({ text: desc, reply: { no } }),
    onClose,
    onStored: ({ no }, { letter }) => tell(wt(other && !letter.trim() ? 'dy.hind_ok_nol' : 'dy.hind_ok', { n: no, f })),
  });
  const { values, edit } = form;
  const upload = useUpload(`${form.name} photos`, form.isDirty);
  const isPreparing = useLive(preparing) > 0;
  const other = foreignLang(week);
  const l = other && wt(`dy.lname.${other}`);
  // Where the notice has the words of its letter.
  const f = other === 'tr' ? wt('dy.h_what') : wt('dy.h_what_l', { l });

  // The page may stand open since the morning, or since yesterday.
  useEffect(() => {
    look()
      .then(latest => setNow(latest.now))
      .catch(() => {});
  }, []);

  return (
    <Sheet
      visible
      title={wt('dy.hind_add')}
      sub={longDay(day)}
      onClose={form.close}
      actions={[{ label: wt('dy.h_open'), primary: true, disabled: isPreparing, onPress: form.store }]}
    >
      <Select
        label={wt('dy.h_cat')}
        value={values.category}
        options={hind_cats.map(key => [key, wt(`dy.cat.${key}`)])}
        onChange={category => edit({ category })}
      />
      <Select
        label={wt('dy.h_resp')}
        value={values.responsible}
        options={hind_resp.map(key => [key, wt(`dy.resp.${key}`)])}
        onChange={responsible => edit({ responsible })}
      />
      <Row>
        <TimeField
          style={half}
          label={wt('dy.h_from')}
          placeholder="08:00"
          value={values.from}
          onChange={from => edit({ from })}
        />
        <TimeField
          style={half}
          label={wt('dy.h_to')}
          hint={values.to && values.to < values.from ? t('Ertesi gün') : wt('dy.h_to_ph')}
          placeholder="16:30"
          value={values.to}
          onChange={to => edit({ to })}
        />
      </Row>
      <DraftText
        draft={form}
        name="description"
        multiline
        label={`${wt('dy.h_what')} *`}
        placeholder={wt('dy.h_what_ph')}
      />
      <DraftText
        draft={form}
        name="affected"
        label={wt('dy.h_aff')}
        placeholder={wt('dy.h_aff_ph')}
        maxLength={LONGEST}
      />
      {!!other && (
        <View style={styles.letter}>
          <TrText style={WT.bodyB}>{wt('dy.h_letter_h', { l })}</TrText>
          <TrText style={WT.note}>{wt('dy.h_letter_hint', { l, f })}</TrText>
          <DraftText draft={form} name="letter" multiline label={wt('dy.h_what_l', { l })} />
          <DraftText draft={form} name="affected_l" label={wt('dy.h_aff_l', { l })} maxLength={LONGEST} />
        </View>
      )}
      <PickedPhotos label={wt('dy.h_photo')} photos={values.photos} onChange={photos => edit({ photos })} />
      <NoteBox>{wt('dy.h_note')}</NoteBox>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  letter: { gap: 10, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
});
