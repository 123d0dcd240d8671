import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtDT } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useWaitingForms } from '@/core/useFormKey';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { ReviewSheet } from './ReviewSheet';
import { type ChatReport, readReports } from './records';

const pageBefore = (id?: number) =>
  api(`/api/chat_moderation.php?a=list${id ? `&before=${id}` : ''}`).then(readReports);

/** The messages that somebody has reported, for those who look into it. */
export function ReportsSheet({ onClose }: { onClose: () => void }) {
  const query = useData(() => pageBefore());
  const [waiting] = useWaitingForms('chat review ');
  // What waits to be sent is in sight at once.
  const [openId, setOpenId] = useState(Number(waiting) || null);
  const opened = query.data?.rows.find(({ id }) => id === openId);

  async function loadMore(last: ChatReport) {
    const { rows, more } = await pageBefore(last.id);
    query.setData(shown => ({ rows: [...(shown?.rows ?? []), ...rows], more }));
  }

  /** One report as it is by now. It may stand on any page. */
  async function look(id: number) {
    const { rows } = await pageBefore(id + 1);
    const now = rows.find(row => row.id === id);
    query.setData(shown => ({ ...shown, rows: (shown?.rows ?? []).map(row => (now && row.id === id ? now : row)) }));
    return now;
  }

  if (opened) {
    return (
      <ReviewSheet
        report={opened}
        look={() => look(opened.id)}
        onSaved={query.reload}
        onClose={() => setOpenId(null)}
      />
    );
  }
  return (
    <Sheet visible title={wt('chat.mod.reports')} onClose={onClose}>
      <Gate q={query}>
        {({ rows, more }) => {
          const last = rows.at(-1);
          if (!last) return <EmptyList none={wt('chat.mod.no_reports')} noMatch={null} done={null} />;
          return (
            <>
              {rows.map(({ id, user_name, reason, status, created_at }) => (
                <View key={id} style={styles.row}>
                  <View style={styles.texts}>
                    <TrText style={WT.bodyB}>{user_name}</TrText>
                    <TrText style={WT.body}>{reason}</TrText>
                    <TrText style={WT.cap}>{dotted(wt(`chat.mod.${status}`), fmtDT(created_at))}</TrText>
                  </View>
                  <Button title={wt('chat.mod.inspect')} onPress={() => setOpenId(id)} />
                </View>
              ))}
              {more && <Button kind="ghost" title={wt('chat.mod.more')} onPress={() => loadMore(last)} />}
            </>
          );
        }}
      </Gate>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flex: 1, gap: 2 },
});
