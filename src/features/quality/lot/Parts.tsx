import { useCallback, useDeferredValue, useState } from 'react';
import { useLive } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { useFound } from '@/kit/useFound';
import { TrText } from '@/ui/TrText';
import { LotRow } from './LotRow';
import type { ResultStore } from './results';
import { type LotPart, withRestPassed } from './rules';

type Props = { parts: readonly LotPart[]; store: ResultStore };

/** The parts of the lot, searched and judged here: a letter or a press draws nothing else of the page again. */
export function Parts({ parts, store }: Props) {
  const [typed, setTyped] = useState('');
  const listed = useFound(parts, typed, { nameOf: ({ label }) => label, textOf: ({ descr }) => descr });
  // Thousands of parts follow the search field a moment later: until then, those in view aren't the ones that he means.
  const isFound = useDeferredValue(typed) === typed;
  const draw = useCallback((part: LotPart) => <LotRow key={part.key} part={part} store={store} />, [store]);
  if (!parts.length) return <EmptyText>{t('Henüz parça yok.')}</EmptyText>;
  return (
    <>
      <SearchBox placeholder={wt('in.parts_ph')} value={typed} onChangeText={setTyped} />
      <Row>
        <Button
          sm
          icon="check"
          disabled={!listed.length}
          title={wt('in.qx_lot_allpass')}
          onPress={() => isFound && store.write(withRestPassed(store.read(), listed))}
        />
        <Counts store={store} parts={parts} />
      </Row>
      {listed.length ? (
        <Panel flush>
          <LongRows rows={listed} draw={draw} />
        </Panel>
      ) : (
        <EmptyText>{wt('in.no_parts')}</EmptyText>
      )}
    </>
  );
}

function Counts({ store, parts }: Props) {
  const results = useLive(store);
  const count = (wanted: string) => parts.filter(({ key }) => results[key]?.result === wanted).length;
  const text = wt('in.qx_lot_cnt', { p: count('passed'), f: count('failed'), n: parts.length });
  return <TrText style={WT.text}>{text}</TrText>;
}
