import { useState } from 'react';
import { View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Check } from '@/kit/Check';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { InclusionRecord } from './records';
import { changeInclusion, loadInclusion } from './requests';
import { hasRule, type InclusionChange, summaryOf } from './rules';

/** `isOpen`: the heads are still to be chosen. */
export type Asked = { shown: InclusionRecord; change: InclusionChange; isOpen?: boolean };

type Props = {
  pid: number;
  query: DataQuery<InclusionRecord>;
  tell: (text: string) => void;
  asked: Asked;
  onClose: () => void;
};

/** What a change will do, before it is done. */
export function ChangeSheet({ pid, query, tell, asked, onClose }: Props) {
  // As it was when the user was asked, also while the page behind loads again.
  const [shown, show] = useState(asked.shown);
  const [set, choose] = useState(asked.change.set);
  const [isRule, setRule] = useState(false);
  const change = { ...asked.change, set };
  const { row, keys } = change;
  const { isChange, lines } = summaryOf(shown, change);
  const isSet = Object.keys(set).length > 0;

  async function apply() {
    if (!isSet) throw new Error(wt('kp.set_need'));
    const rule = isRule && row ? { kind: row.kind, value: row.value } : null;
    const reply = await asSeen({
      shown,
      // Only what differs is worth drawing thousands of parts again.
      look: () => loadInclusion(pid),
      read(now) {
        const { isChange, lines } = summaryOf(now, change);
        return { lines: isChange ? lines : null, ...(rule && { hasRule: hasRule(now, rule, set) }) };
      },
      wanted: { lines: null, ...(rule && { hasRule: true }) },
      send: () => query.change(() => changeInclusion(pid, 'save', { keys: [...keys], set, rule }), 'reply'),
      tell(_, now) {
        show(now);
        query.setData(now);
        return t('Bu arada bir şey değişti. Bakıp yeniden onaylayın.');
      },
    });
    if (!reply) await query.reload();
    tell(reply ? wt('kp.applied', { n: numberText(toNumber(reply.changed)) }) : wt('kp.sum_none'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('kp.dlg_t')}
      sub={row?.label ?? wt('kp.n_parts', { n: numberText(keys.size) })}
      onClose={onClose}
      actions={[{ label: wt('kp.apply'), icon: 'check', primary: true, onPress: apply }]}
    >
      {asked.isOpen &&
        shown.heads.map(({ key, name, area_name }) => (
          <View key={key} style={{ gap: 4 }}>
            <TrText style={WT.bodyB}>
              {name} <TrText style={WT.cap}>{area_name}</TrText>
            </TrText>
            <SegTabs
              full
              hint={name}
              options={[
                ['', wt('kp.keep')],
                ['in', wt('kp.in')],
                ['out', wt('kp.out')],
              ]}
              value={set[key] ?? ''}
              onChange={value => {
                const { [key]: _, ...others } = set;
                choose(value ? { ...others, [key]: value } : others);
              }}
            />
          </View>
        ))}
      {isSet && !isChange && <TrText style={WT.bodyB}>{wt('kp.sum_none')}</TrText>}
      {lines.map(({ text, look }, i) => (
        <TrText key={i} style={look === 'strong' ? WT.bodyB : [WT.note, look && { color: W.red }]}>
          {text}
        </TrText>
      ))}
      {row && isSet && <Check label={wt('kp.rule_cb', { r: row.label })} value={isRule} onChange={setRule} />}
    </Sheet>
  );
}
