import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nowHM } from '@/core/dates';
import { useLive } from '@/core/liveStore';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { timeCheck } from '@/shared/forms/calendar/when';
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
  const { hind, hind_cats, hind_resp, today } = week;
  const [now, setNow] = useState('');
  const name = `diary hindrance ${pid} ${day.date}`;
  const { values, isDirty, edit, leave, save } = useDraft(
    name,
    {
      ...EMPTY,
      category: hind_cats[0] ?? '',
      responsible: hind_resp[0] ?? '',
      from: day.date === today ? now || week.now : '',
    },
    { proposed: !!now || ['category', 'responsible'] },
  );
  const createOnce = useCreateOnce<string, Reply | undefined>(name, isDirty);
  const upload = useUpload(`${name} photos`, isDirty);
  const isPreparing = useLive(preparing) > 0;
  const other = foreignLang(week);
  const l = other && wt(`dy.lname.${other}`);
  // Where the notice has the words of its letter.
  const f = other === 'tr' ? `${wt('dy.h_what')} *` : wt('dy.h_what_l', { l });

  // The page may stand open since the morning, or since yesterday.
  useEffect(() => {
    look().then(
      latest => setNow(latest.now),
      () => setNow(nowHM()),
    );
  }, []);

  async function add() {
    const { photos, category, responsible, from, to, ...texts } = values;
    const typed = trimmed(texts);
    if (!typed.description) throw new Error(wt('dy.err_hind_desc'));
    timeCheck([
      [wt('dy.h_from'), from],
      [wt('dy.h_to'), to],
    ]);
    const fields = { day: day.date, category, responsible, from, to, ...typed };
    const reply = await save(async () => {
      const photo_ids = photos.length ? await upload(photos, { pdf: isClient({}, responsible as Responsible) }) : [];
      return createOnce({
        known: Object.keys(hind),
        body: fields,
        send: () => send<Reply>('hind_add', { ...fields, photo_ids }),
        async find(isMine) {
          const stored = Object.entries((await look()).hind).find(([id, { desc }]) => isMine(id, desc));
          return stored && { reply: { no: stored[1].no } };
        },
      });
    });
    if (!reply) return;
    tell(wt(other && !typed.letter ? 'dy.hind_ok_nol' : 'dy.hind_ok', { n: reply.no, f }));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('dy.hind_add')}
      sub={longDay(day)}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('dy.h_open'), primary: true, disabled: isPreparing, onPress: add }]}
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
      <TextField
        multiline
        label={`${wt('dy.h_what')} *`}
        placeholder={wt('dy.h_what_ph')}
        value={values.description}
        onChangeText={description => edit({ description })}
      />
      <TextField
        label={wt('dy.h_aff')}
        placeholder={wt('dy.h_aff_ph')}
        maxLength={LONGEST}
        value={values.affected}
        onChangeText={affected => edit({ affected })}
      />
      {!!other && (
        <View style={styles.letter}>
          <TrText style={WT.bodyB}>{wt('dy.h_letter_h', { l })}</TrText>
          <TrText style={WT.note}>{wt('dy.h_letter_hint', { l, f })}</TrText>
          <TextField
            multiline
            label={wt('dy.h_what_l', { l })}
            value={values.letter}
            onChangeText={letter => edit({ letter })}
          />
          <TextField
            label={wt('dy.h_aff_l', { l })}
            maxLength={LONGEST}
            value={values.affected_l}
            onChangeText={affected_l => edit({ affected_l })}
          />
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
