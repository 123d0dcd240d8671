import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtD, fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { FirstRows } from '@/kit/FirstRows';
import { Panel, Sec } from '@/kit/Panel';
import { ProgBar } from '@/kit/ProgBar';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { TrText } from '@/ui/TrText';
import { hrefOf, kindText, stageText } from './itemTexts';
import { WeekNote } from './NoteField';
import type { LookaheadData, LookaheadItem } from './records';
import { isLateFinish, isLateStart, type LookaheadWeek, weekLabel } from './view';

type Props = { pid: number; data: LookaheadData; week: LookaheadWeek; query: DataQuery<LookaheadData> };

/** What begins and ends in a week, and its note. */
export function WeekPanel({ pid, data, week, query }: Props) {
  const { monday, sunday, key, isCurrent, starts, finishes } = week;
  const late = [...starts.filter(isLateStart), ...finishes.filter(isLateFinish)].length;

  const list = (title: string, items: LookaheadItem[], day: 'sd' | 'ed', isLate: (item: LookaheadItem) => boolean) => (
    <Sec title={title} count={numberText(items.length)}>
      {!items.length && <TrText style={WT.note}>{wt('la.none')}</TrText>}
      <FirstRows
        rows={items}
        draw={(item, i) => (
          <RowLink
            key={`${item.src} ${item.kind} ${item.phase} ${item.id}`}
            isFirst={!i}
            title={`${Number(item.ms) ? '◆ ' : ''}${item.label || '—'}`}
            sub={dotted(
              kindText(item, data.type_names),
              item.descr,
              toNumber(item.kg) && `${numberText(item.kg)} kg`,
              stageText(item),
            )}
            subLines={2}
            href={hrefOf(pid, item)}
            right={
              <View style={styles.right}>
                <TrText style={WT.text}>{fmtDM(item[day])}</TrText>
                <ProgBar width={96} pct={item.pct} text={percentText(toNumber(item.pct))} behind={isLate(item)} />
                {isLate(item) && <Tag tone="late" text={wt('la.late')} style={styles.tag} />}
              </View>
            }
          />
        )}
      />
    </Sec>
  );
  return (
    <Panel
      flush
      title={weekLabel(monday)}
      lead={`${fmtD(monday)} – ${fmtD(sunday)}`}
      extra={
        <>
          {isCurrent && <Tag tone="dark" text={wt('la.this_week')} />}
          {late > 0 && <Tag tone="late" text={`${wt('la.late')} ${numberText(late)}`} />}
        </>
      }
      style={isCurrent && styles.current}
    >
      {list(wt('la.col_start'), starts, 'sd', isLateStart)}
      {list(wt('la.col_fin'), finishes, 'ed', isLateFinish)}
      <Sec last>
        <WeekNote pid={pid} name={key} data={data} query={query} />
      </Sec>
    </Panel>
  );
}

const styles = StyleSheet.create({
  current: { borderColor: W.red },
  right: { alignItems: 'flex-end', gap: 3 },
  tag: { alignSelf: 'flex-end' },
});
