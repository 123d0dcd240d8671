import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FoldSec } from '@/kit/Fold';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { changeExtra, removed } from './extra';
import { useDiary } from './host';
import type { DiaryCrew } from './records';

/** Who was on site. */
export function People() {
  const host = useDiary();
  const { data: week, day, tradeName, open } = host;
  const { people, extra, n, n_ts, n_ex } = day;
  const canWrite = !!week.can_write;
  return (
    <FoldSec title={wt('dy.pers_h')} sum={String(toNumber(n))} startsOpen={!canWrite}>
      <TrText style={WT.note}>{wt('dy.pers_src2', { n: toNumber(n), a: toNumber(n_ts), b: toNumber(n_ex) })}</TrText>
      {people.map(crew => (
        <Crew key={crew.trade} name={tradeName(crew.trade)} crew={crew} />
      ))}
      {!people.length && <TrText style={WT.text}>{wt('dy.no_pers')}</TrText>}
      {(canWrite || extra.length > 0) && (
        <View>
          <TrText style={WT.bodyB}>{`${wt('dy.extra')}:${extra.length ? '' : ' —'}`}</TrText>
          {extra.map((row, i) => (
            // Two firms may have sent people of one name.
            <View key={i} style={styles.extra}>
              <TrText style={[WT.body, styles.name]}>{row.c > 1 ? `${row.n} (${row.c})` : row.n}</TrText>
              {canWrite && (
                <Button
                  kind="ghost"
                  icon="x"
                  a11y={`${wt('dy.remove')} ${row.n}`}
                  onPress={() => changeExtra(host, removed(extra, row))}
                />
              )}
            </View>
          ))}
        </View>
      )}
      {canWrite && (
        <Button kind="ghost" icon="plus" title={wt('dy.extra_add')} onPress={() => open({ sheet: 'extra' })} />
      )}
    </FoldSec>
  );
}

const Crew = ({ name, crew: { on, off } }: { name: string; crew: DiaryCrew }) => (
  <View>
    <TrText style={WT.bodyB}>
      {name} {on.length}
    </TrText>
    {on.length > 0 && <TrText style={WT.body}>{on.join(', ')}</TrText>}
    {off.length > 0 && (
      <TrText style={WT.note}>
        ({off.map(({ n, why }) => dotted(n, !!why && wt(`dy.abs.${why}`))).join(', ')} {wt('dy.absent')})
      </TrText>
    )}
  </View>
);

const styles = StyleSheet.create({
  extra: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  name: { flex: 1, paddingVertical: 10 },
});
