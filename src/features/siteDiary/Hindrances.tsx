import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { TrText } from '@/ui/TrText';
import { useDiary } from './host';
import { hindranceInHand } from './useDay';

const LONGEST = 160;

/** What hindered the work that day. */
export function Hindrances() {
  const { pid, data: week, day, open } = useDiary();
  const rows = day.hind.flatMap(({ id, cont }) => {
    const hindrance = week.hind[id];
    return hindrance ? { id, cont, hindrance } : [];
  });
  return (
    <Sec title={wt('dy.hind_h')} tag={day.hind.length > 0 && <Tag tone="bad" text={String(day.hind.length)} />}>
      <View>
        {rows.map(({ id, cont, hindrance }, i) => {
          const { no, cat, desc, tf, tt } = hindrance;
          const time = !cont && tf ? [tf, tt].filter(Boolean).join(' – ') : '';
          return (
            <RowLink
              key={id}
              isFirst={!i}
              title={dotted(no, wt(`dy.cat.${cat}`), time)}
              sub={desc.replace(/\s+/g, ' ').slice(0, LONGEST)}
              subLines={3}
              right={!!cont && <Tag tone="bad" text={wt('dy.ongoing')} />}
              onPress={() => open({ sheet: 'hindrance', hindrance })}
            />
          );
        })}
      </View>
      {!day.hind.length && <TrText style={WT.text}>{wt('dy.no_hind')}</TrText>}
      {!!week.can_hind && (
        <Button
          sm
          icon="plus"
          title={wt('dy.hind_add')}
          onPress={() => open({ sheet: 'addHindrance', date: hindranceInHand(pid, week) })}
          style={styles.add}
        />
      )}
      <TrText style={WT.note}>{wt('dy.hind_hint')}</TrText>
    </Sec>
  );
}

const styles = StyleSheet.create({ add: { alignSelf: 'flex-start', marginVertical: 8 } });
