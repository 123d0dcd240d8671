import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Panel, Sec } from '@/kit/Panel';
import { PressRow } from '@/kit/PressRow';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { hrefOf, kindText, stageText } from './itemTexts';
import { NoteField } from './NoteField';
import type { LookaheadData } from './records';
import type { LateEntry } from './view';

const MOST = 60;

type Props = { pid: number; data: LookaheadData; late: LateEntry[]; query: DataQuery<LookaheadData> };

/** What should have begun or ended already, and how to catch up. */
export function LatePanel({ pid, data, late, query }: Props) {
  return (
    <Panel flush title={wt('la.late_title', { n: numberText(late.length) })} lead={wt('la.late_hint')}>
      {late.slice(0, MOST).map((entry, i) => (
        <LateRow
          key={keyOf(entry)}
          entry={entry}
          types={data.type_names}
          isFirst={!i}
          onPress={() => openHref(hrefOf(pid, entry.item))}
        />
      ))}
      <Sec last style={styles.foot}>
        {late.length > MOST && (
          <TrText style={WT.note}>{dotted(`+ ${numberText(late.length - MOST)}`, wt('la.more_pdf'))}</TrText>
        )}
        <NoteField
          pid={pid}
          name="strategy"
          label={wt('la.strategy')}
          placeholder={wt('la.strategy_ph')}
          lines={3}
          data={data}
          query={query}
        />
      </Sec>
    </Panel>
  );
}

const keyOf = ({ kind, item: { src, kind: of, phase, id } }: LateEntry) => [kind, src, of, phase, id].join(' ');

type RowProps = { entry: LateEntry; types: LookaheadData['type_names']; isFirst: boolean; onPress: () => void };

function LateRow({ entry: { item, days, kind }, types, isFirst, onPress }: RowProps) {
  return (
    <PressRow role="link" isFirst={isFirst} onPress={onPress}>
      <View style={styles.head}>
        <TrText style={[WT.bodyB, styles.label]}>{item.label || '—'}</TrText>
        <Tag
          tone="late"
          text={dotted(wt(kind === 'finish' ? 'la.late_f' : 'la.late_s'), days !== null && t('{n} gün', { n: days }))}
        />
      </View>
      <TrText style={WT.cap}>{dotted(kindText(item, types), stageText(item))}</TrText>
      <TrText style={WT.text}>
        {dotted([item.sd, item.ed].filter(Boolean).map(fmtD).join(' – '), percentText(toNumber(item.pct)))}
      </TrText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  foot: { gap: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  label: { flex: 1 },
});
