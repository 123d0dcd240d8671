import { StyleSheet } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtDT } from '@/core/dates';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import type { FeedbackList, FeedbackRow } from './records';
import { statusOptions } from './rules';

export type FeedbackQuery = DataQuery<FeedbackList>;

const formOf = ({ status, admin_note, reply }: FeedbackRow) => ({
  status,
  note: admin_note ?? '',
  reply: reply ?? '',
});

type Props = { message: FeedbackRow; query: FeedbackQuery; tell: (text: string) => void };

/** What becomes of a message, and what its writer hears of it. */
export function ReplyPanel({ message, query, tell }: Props) {
  const { id, updated_at } = message;
  const draft = useDraft(`feedback ${id}`, formOf(message));
  const { values, isDirty, edit, saveOver } = draft;
  const options = statusOptions();
  const note = newerNotes(draft);

  async function save() {
    const reply = await saveOver({
      look: query.look,
      read({ rows }) {
        const row = rows.find(row => row.id === id);
        return row && formOf(row);
      },
      send: form => query.change(() => api<{ notified?: boolean }>('/api/feedback.php?a=update', { id, ...form })),
    });
    tell(t(reply?.notified ? 'Kaydedildi · kişiye bildirim gitti.' : 'Kaydedildi.'));
  }

  return (
    <Panel title={t('Durum')} style={styles.panel} bodyStyle={styles.body}>
      <SegTabs options={options} value={values.status} onChange={status => edit({ status })} />
      {note('status', status => options.find(([key]) => key === status)?.[1])}
      <DraftText
        draft={draft}
        name="note"
        multiline
        label={t('Admin notu (iç not, yalnız siz görürsünüz)')}
        maxLength={4000}
      />
      <DraftText
        draft={draft}
        name="reply"
        multiline
        label={t('Yazana yanıt (kişiye bildirim olarak gider)')}
        maxLength={2000}
      />
      {!!updated_at && <TrText style={WT.cap}>{`${t('Son değişiklik')}: ${fmtDT(updated_at)}`}</TrText>}
      <FootBar>
        <Button kind="pri" icon="check" title={t('Kaydet')} disabled={!isDirty} onPress={save} style={styles.save} />
      </FootBar>
    </Panel>
  );
}

const styles = StyleSheet.create({ panel: { marginTop: 12 }, body: { gap: 12 }, save: { flexGrow: 1 } });
