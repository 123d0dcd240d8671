import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { TrText } from '@/ui/TrText';
import { useDiary } from './host';

/** Accidents and hazards of the day, for those who may know. */
export function SafetyEvents() {
  const { pid, day } = useDiary();
  const { hse } = day;
  return (
    <Sec title={wt('dy.ev_h')} tag={hse.length > 0 && <Tag tone="bad" text={String(hse.length)} />}>
      <View>
        {hse.map(({ id, code, kind, at, status, desc }, i) => (
          <RowLink
            key={id}
            isFirst={!i}
            title={dotted(code, wt(`hse.kind.${kind}`) || kind, at !== '00:00' && at)}
            sub={desc}
            subLines={3}
            right={<Tag tone={status === 'closed' ? 'done' : 'bad'} text={wt(`hse.st.${status}`) || status} />}
            href={`/hse.php?pid=${pid}&id=${id}`}
          />
        ))}
      </View>
      {!hse.length && <TrText style={WT.text}>{wt('dy.ev_none')}</TrText>}
      <TrText style={WT.note}>{wt('dy.ev_hint')}</TrText>
    </Sec>
  );
}
