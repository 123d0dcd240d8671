import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { HourLines, MaterialLines } from '../costs/CostLines';
import { costTotal, newHour, newMaterial } from '../costs/lines';
import type { TradeRate } from '../model/records';
import type { NoticeFieldProps } from './noticeForm';

const kinds = (...codes: string[]) => codes.map(code => [code, wt(`eg.y.${code}`)] as const);

/** What the hindrance costs: by lines, or as one amount. */
export function CostFields({ values, edit, canWrite, trades }: NoticeFieldProps & { trades: readonly TradeRate[] }) {
  const { hours, materials, cost_eur } = values;
  const hasLines = hours.length + materials.length > 0;
  return (
    <>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('eg.f.cost')}
      </TrText>
      <TrText style={WT.note}>{wt('eg.f.cost_h')}</TrText>
      <HourLines
        {...{ trades, canWrite }}
        kinds={kinds('wait', 'rework')}
        lines={hours}
        onChange={next => edit({ hours: next })}
      />
      {canWrite && (
        <Button icon="plus" title={wt('eg.f.add_h')} onPress={() => edit({ hours: [...hours, newHour('wait')] })} />
      )}
      <TrText style={WT.bodyB}>{wt('eg.f.eq2')}</TrText>
      <MaterialLines
        canWrite={canWrite}
        kinds={kinds('eq', 'mat')}
        quantity={wt('eg.f.dur')}
        lines={materials}
        onChange={next => edit({ materials: next })}
      />
      {canWrite && (
        <Button
          icon="plus"
          title={wt('ek.f.add_m')}
          onPress={() => edit({ materials: [...materials, newMaterial('eq')] })}
        />
      )}
      {hasLines ? (
        <>
          <TrText style={WT.bodyB}>
            {wt('eg.f.total', { v: money(costTotal(hours, materials, trades), 'whole') })}
          </TrText>
          <TrText style={WT.cap}>{wt('eg.f.total_h')}</TrText>
        </>
      ) : (
        <TextField
          label={wt('eg.f.cost_old')}
          editable={canWrite}
          keyboardType="decimal-pad"
          value={cost_eur}
          onChangeText={text => edit({ cost_eur: text })}
        />
      )}
    </>
  );
}
