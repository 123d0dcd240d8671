import { StyleSheet, View } from 'react-native';
import { attempt } from '@/core/attempt';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Check } from '@/kit/Check';
import { FirstRows } from '@/kit/FirstRows';
import { FoldSec } from '@/kit/Fold';
import { KpiGrid } from '@/kit/KpiGrid';
import { Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { useDiary } from './host';
import { Notes } from './Notes';
import type { DiaryWork } from './records';
import { kgText } from './rules';

const STAGES = [0, 1, 2, 3];

/** What was built that day, and what there is to say about it. */
export function Work() {
  const { data: week, day, send, isBusy, tell } = useDiary();
  const { date, work, kg, mount, work_print, expl } = day;

  async function print(isOn: boolean) {
    await send('day_set', { day: date, work_print: isOn ? 1 : 0 });
    tell(wt('dy.saved'));
  }

  return (
    <>
      <FoldSec
        last
        title={wt('dy.work_h')}
        sum={work.length ? wt('dy.mount_short', { k: kgText(mount) }) : wt('dy.no_work')}
        startsOpen={!week.can_write}
      >
        <TrText style={WT.note}>{wt('dy.work_src')}</TrText>
        <KpiGrid
          style={styles.tiles}
          items={[
            ...STAGES.map(stage => ({
              label: wt(`dy.st.${stage}`),
              main: [[toNumber(kg[stage]) ? kgText(kg[stage]) : '—']] as const,
            })),
            { label: wt('dy.mount'), main: [[kgText(mount)]] },
          ]}
        />
        {work.length > 0 && (
          <>
            <View>
              <FirstRows rows={work} first={8} draw={drawWork} />
            </View>
            <TrText style={WT.body}>
              <TrText style={WT.bodyB}>{`${wt('dy.mount')}: ${kgText(mount)}`}</TrText> {wt('dy.mount_hint')}
            </TrText>
            <Check
              label={wt('dy.work_print')}
              value={!!work_print}
              disabled={!week.can_write || isBusy}
              onChange={isOn => attempt(print(isOn))}
            />
          </>
        )}
      </FoldSec>
      <Sec style={styles.remarks}>
        <TrText style={WT.note}>
          <TrText style={WT.bodyB}>{wt('dy.expl')}</TrText> {wt('dy.expl_hint')}
        </TrText>
        <Notes kind="a" notes={expl} />
      </Sec>
    </>
  );
}

const WorkRow = ({ row: { part, desc, step, qty, unit, kg } }: { row: DiaryWork }) => (
  <View style={styles.row}>
    <TrText style={WT.bodyB}>
      {part} <TrText style={WT.text}>{desc}</TrText>
    </TrText>
    <TrText style={WT.note}>
      {dotted(wt(`dy.st.${step}`), `${shortNumber(qty, 1)} ${wt(`dy.unit.${unit}`) || unit}`, kgText(kg))}
    </TrText>
  </View>
);

/** Stays the same, so that hundreds of rows aren't drawn again with every key that is typed. */
const drawWork = (row: DiaryWork, i: number) => <WorkRow key={i} row={row} />;

const styles = StyleSheet.create({
  remarks: { paddingTop: 0 },
  tiles: { marginBottom: 0 },
  row: { gap: 1, paddingVertical: 7, borderBottomWidth: 1, borderBottomColor: W.ln2 },
});
