import { useState } from 'react';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money, numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { AlertBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { HourLines, MaterialLines } from '../costs/CostLines';
import { costTotal, linesOf, newHour, newMaterial } from '../costs/lines';
import type { ClaimsData } from '../model/records';
import { cheapLines, type OrderForm, partsLine } from './orderForm';
import { PartsSheet } from './PartsSheet';

type Props = {
  pid: number;
  data: ClaimsData;
  values: OrderForm;
  edit: (change: Partial<OrderForm>) => void;
  canWrite: boolean;
};

/** What a change order costs: hours, material, and both together. */
export function PriceFields({ pid, data, values, edit, canWrite }: Props) {
  const { trades, subs, contract_kg } = data;
  const { hours, materials, sub_no, lang } = values;
  /** Undefined until he has picked once: then the parts are loaded, and stay. */
  const [isPicking, setPicking] = useState<boolean>();
  const booked = subs.find(({ code }) => code === sub_no);
  const cheap = cheapWarning(data, values);
  return (
    <>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('ek.f.hrs')}
      </TrText>
      <TrText style={WT.note}>{wt('ek.f.hrs_h2')}</TrText>
      {subs.length > 0 && (
        <Select
          label={wt('ek.f.sub')}
          hint={wt('ek.f.sub_h')}
          disabled={!canWrite}
          value={sub_no}
          options={[
            ['', wt('ek.f.sub_none')],
            ...subs.map(
              ({ code, name, hours: h }): Option => [code, wt('ek.f.sub_n', { c: code, n: name, h: numberText(h, 1) })],
            ),
          ]}
          onChange={next => edit({ sub_no: next })}
        />
      )}
      {canWrite && booked && (
        <Button
          icon="clock"
          title={wt('ek.f.sub_add')}
          onPress={() => edit({ hours: [...hours, ...linesOf(booked, trades)] })}
        />
      )}
      <HourLines {...{ trades, canWrite }} lines={hours} onChange={next => edit({ hours: next })} />
      {canWrite && (
        <Button icon="plus" title={wt('ek.f.add_h')} onPress={() => edit({ hours: [...hours, newHour()] })} />
      )}

      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('ek.f.mat')}
      </TrText>
      <TrText style={WT.note}>{wt('ek.f.item_h2')}</TrText>
      {toNumber(contract_kg) !== 0 && (
        <TrText style={WT.note}>{wt('ek.f.ckg_h', { v: numberText(contract_kg, 2) })}</TrText>
      )}
      <MaterialLines
        canWrite={canWrite}
        quantity={wt('ek.f.qty')}
        lines={materials}
        onChange={next => edit({ materials: next })}
      />
      {canWrite && (
        <Row>
          <Button
            icon="plus"
            title={wt('ek.f.add_m')}
            onPress={() => edit({ materials: [...materials, newMaterial()] })}
          />
          <Button icon="list" title={wt('ek.f.parts')} onPress={() => setPicking(true)} />
        </Row>
      )}
      {!!cheap && <AlertBox>{cheap}</AlertBox>}
      <TrText style={WT.h2}>{wt('ek.f.total', { v: money(costTotal(hours, materials, trades)) })}</TrText>
      <TrText style={WT.note}>{wt('ek.f.total_h')}</TrText>
      {isPicking !== undefined && (
        <PartsSheet
          isOpen={isPicking}
          pid={pid}
          onPick={parts => edit({ materials: [...materials, partsLine(data, parts, lang)] })}
          onClose={() => setPicking(false)}
        />
      )}
    </>
  );
}

/** Empty while all prices are near that of the contract. */
export function cheapWarning(data: ClaimsData, { materials, lang }: Pick<OrderForm, 'materials' | 'lang'>) {
  const lines = cheapLines(data, materials, lang);
  return lines && wt('ek.f.ckg_low', { v: numberText(data.contract_kg, 2), r: lines });
}
