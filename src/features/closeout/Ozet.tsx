import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { W, WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { FollowUps } from './FollowUps';
import { PdfSheet } from './PdfSheet';
import { readSummaryCard, type SummaryCardData } from './records';
import { StateTag } from './StateTag';

/** A project on one card, as the server composes it. */
export default function Ozet() {
  const { pid } = useHere();
  const dict = useWebDict('kp.', 'common.');
  const query = useData(() => api(`/proje_ozeti.php?pid=${pid}&json=1`).then(readSummaryCard), [pid], {
    focus: true,
    offline: `summary|${pid}`,
  });
  const shown = dict.ready ? query.data : null;
  const phase = useSession().me?.projects.find(({ id }) => id === pid)?.phase;
  return (
    <DataPage
      q={query}
      dict={dict}
      head={
        <PageHead
          pid={pid}
          title={wt('kp.summary') || ' '}
          right={shown && <StateTag completed={shown.completed} end={shown.end} phase={phase} />}
        />
      }
    >
      {card => <Card pid={pid} card={card} />}
    </DataPage>
  );
}

function Card({ pid, card }: { pid: number; card: SummaryCardData }) {
  const [isPdfOpen, setPdfOpen] = useState(false);
  const { completed, full, home, kpis, title, rows, fu, rest_read, notes } = card;
  return (
    <View style={styles.panels}>
      <View style={styles.buttons}>
        <PdfButton kind="pri" onPress={() => setPdfOpen(true)} />
        {full && !!home && (
          <Button title={wt(completed ? 'kp.open_ro' : 'kp.open_proj')} onPress={() => openHref(home)} />
        )}
      </View>
      <KpiGrid
        style={styles.tiles}
        items={kpis.map(({ k, v, s, bad }) => ({ label: k, main: [[v, null, bad]], subs: [{ t: s }] }))}
      />
      <Panel title={title} lead={wt(completed ? 'kp.s_lead_done' : 'kp.s_lead_run')}>
        <FactList>
          {rows.map(({ k, v, red }, i) => (
            <Fact key={i} label={k} value={v} isBad={!!red} />
          ))}
        </FactList>
      </Panel>
      {fu && (
        <Panel title={wt('kp.fu_h')}>
          <FollowUps pid={pid} fu={fu} hasList={rest_read} />
        </Panel>
      )}
      <Panel title={wt('kp.notes')}>
        <TrText style={notes ? WT.body : styles.none}>{notes || wt('kp.notes_none')}</TrText>
      </Panel>
      <TrText style={WT.note}>{wt(full ? 'kp.s_hint_full' : 'kp.s_hint_lim')}</TrText>
      {isPdfOpen && <PdfSheet pid={pid} card={card} onClose={() => setPdfOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  panels: { gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tiles: { marginBottom: 0 },
  none: { ...WT.body, color: W.mut },
});
