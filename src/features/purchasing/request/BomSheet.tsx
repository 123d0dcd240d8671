import { useState } from 'react';
import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { BomLine } from './records';

type Props = { lines: BomLine[]; onAdd: (chosen: BomLine[]) => void; onClose: () => void };

/** The steel of the project, to take lines from. */
export function BomSheet({ lines, onAdd, onClose }: Props) {
  const [chosen, setChosen] = useState<ReadonlySet<BomLine>>(new Set());
  const toggle = (line: BomLine, isOn: boolean) =>
    setChosen(now => new Set(isOn ? [...now, line] : [...now].filter(other => other !== line)));
  const add = () => onAdd(lines.filter(line => chosen.has(line)));
  return (
    <Sheet
      visible
      title={wt('p5.buy.bom_t')}
      onClose={onClose}
      actions={
        lines.length ? [{ label: wt('p5.buy.bom_add'), primary: true, disabled: !chosen.size, onPress: add }] : []
      }
    >
      <TrText style={WT.note}>{wt('p5.buy.bom_hint')}</TrText>
      {lines.length ? (
        <View>
          <Check
            label={wt('p5.buy.sel_all')}
            value={chosen.size === lines.length}
            onChange={isOn => setChosen(new Set(isOn ? lines : []))}
          />
          <LongRows
            rows={lines}
            draw={(line, place) => (
              <Check
                key={place}
                label={line.profile}
                sub={dotted(
                  `${wt('p5.buy.bom_grade')}: ${line.grade || '—'}`,
                  `${wt('p5.buy.bom_pcs')}: ${shortNumber(line.pcs)}`,
                  `${wt('p5.buy.bom_m')}: ${shortNumber(line.m, 1)}`,
                  `${shortNumber(line.kg, 1)} kg`,
                )}
                value={chosen.has(line)}
                onChange={isOn => toggle(line, isOn)}
              />
            )}
          />
        </View>
      ) : (
        <EmptyList none={wt('p5.buy.bom_empty')} noMatch={null} done={null} />
      )}
    </Sheet>
  );
}
