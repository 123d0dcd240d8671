import { useDeferredValue, useMemo, useState } from 'react';
import { useData } from '@/core/data/useData';
import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { useSheet } from '@/kit/useSheet';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { SetupPage } from '../base/SetupPage';
import { type Asked, ChangeSheet } from './ChangeSheet';
import { FineSelection } from './FineSelection';
import { Groups } from './Groups';
import { LastChange } from './LastChange';
import { Rules } from './Rules';
import { loadInclusion } from './requests';
import { commonRow } from './rules';

/** Which work is done on which parts: by groups of parts, and for single ones. */
export default function PartInclusion() {
  const { pid } = useHere();
  return <Inclusion key={pid} pid={pid} />;
}

const NONE: ReadonlySet<string> = new Set();

function Inclusion({ pid }: { pid: number }) {
  const query = useData(() => loadInclusion(pid), [pid], { focus: true, offline: `inclusion|${pid}` });
  const record = query.data;
  // Thousands of single parts are put in order once the groups are there.
  const later = useDeferredValue(record, null);
  const [ticked, select] = useState(NONE);
  const [asked, ask, closeSheet] = useSheet<Asked>();
  const [news, tell] = useNews();
  // What has left the project is no longer chosen.
  const chosen = useMemo(() => record?.units.filter(({ k }) => ticked.has(k)) ?? [], [record, ticked]);
  const selection = useMemo(() => new Set(chosen.map(({ k }) => k)), [chosen]);
  useLeaveGuard(chosen.length > 0, { forget: () => select(NONE) });

  function askForChosen() {
    if (!record) return;
    ask({ shown: record, change: { keys: selection, set: {}, row: commonRow(record, chosen) }, isOpen: true });
  }

  return (
    <>
      <SetupPage
        pid={pid}
        step="kapsam"
        texts={['kp.']}
        q={query}
        mayEdit={({ can }) => can}
        footer={
          chosen.length > 0 && (
            <>
              <Button icon="x" a11y={wt('kp.sel_clear')} onPress={() => select(NONE)} />
              <Button
                kind="pri"
                title={t('Seçilenlerin işleri ({n})', { n: numberText(chosen.length) })}
                onPress={askForChosen}
                style={{ flex: 1 }}
              />
            </>
          )
        }
      >
        {now =>
          now.units.length && now.heads.length ? (
            <>
              <TrText style={WT.body}>{wt('kp.lead')}</TrText>
              {now.can && <TrText style={WT.bodyB}>{wt('kp.how')}</TrText>}
              {now.can && now.undo && <LastChange {...{ pid, query, tell }} last={now.undo} />}
              <Groups record={now} onAsk={ask} />
              {later && <FineSelection record={later} selection={selection} onSelect={select} />}
              <Rules {...{ pid, query, tell }} record={now} />
            </>
          ) : (
            <Panel>
              <EmptyList none={wt(now.units.length ? 'kp.no_heads' : 'kp.empty')} noMatch={null} done={null} />
            </Panel>
          )
        }
      </SetupPage>
      {news}
      {asked && <ChangeSheet {...{ pid, query, tell, asked }} onClose={closeSheet} />}
    </>
  );
}
