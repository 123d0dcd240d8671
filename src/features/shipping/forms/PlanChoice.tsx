import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import { LongRows } from '@/kit/LongRows';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { shippingNumber, shippingTonnes } from '../model/formats';
import { loadText, tripText } from '../model/load';
import type { ShippingPlanDraft } from '../model/plans';
import { shippingTon } from '../model/typed';
import type { ShippingPlansReply } from '../records';
import { LoadBar } from './LoadBar';
import { PlanFields } from './PlanFields';

type Props = {
  data: ShippingPlansReply;
  /** The id of a plan, or "new". */
  choice: string;
  onChoose: (choice: string) => void;
  /** Of a new plan. */
  draft: DraftFields<ShippingPlanDraft>;
};

/** What is to be loaded, and the trucks that could take it, each with how full it would be. */
export function PlanChoice({ data, choice, onChoose, draft }: Props) {
  const { parts, pcs, items, skip } = data.sel;
  const add = toNumber(data.sel.kg);
  const truck = (id: string) => ({ isChosen: id === choice, onPress: () => onChoose(id) });
  return (
    <>
      <View style={styles.lines}>
        <TrText style={WT.bodyB}>{wt('shp.sel', { n: parts, q: shippingNumber(pcs), t: shippingTonnes(add) })}</TrText>
        <TrText style={WT.note}>{`${items.join(', ')}${parts > items.length ? ' …' : ''}`}</TrText>
        {!!skip && <TrText style={WT.text}>{wt('shp.skip', { n: skip })}</TrText>}
      </View>
      {data.plans.length > 0 && (
        <LongRows
          rows={data.plans}
          gap={8}
          stretch={1}
          draw={plan => (
            <Truck key={plan.id} title={plan.no} {...truck(String(plan.id))}>
              <TrText style={WT.note}>{tripText(plan)}</TrText>
              <LoadBar kg={toNumber(plan.kg)} add={add} cap={toNumber(plan.cap_t)} />
              <TrText style={WT.note}>{loadText(plan)}</TrText>
              {plan.over && <TrText style={[WT.bodyB, styles.over]}>{wt('shp.over')}</TrText>}
            </Truck>
          )}
        />
      )}
      <Truck title={wt('shp.new')} {...truck('new')}>
        <LoadBar kg={0} add={add} cap={toNumber(shippingTon(draft.values.cap_t))} />
      </Truck>
      {choice === 'new' && <PlanFields vehicles={data.vehicles} draft={draft} />}
    </>
  );
}

type TruckProps = { title: string; isChosen: boolean; onPress: () => void; children: ReactNode };

const Truck = ({ title, isChosen, onPress, children }: TruckProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={({ pressed }) => [styles.truck, isChosen && styles.chosen, pressed && styles.pressed]}
  >
    <View style={styles.title}>
      <TrText style={WT.bodyB}>{title}</TrText>
      {isChosen && <WIcon name="check" />}
    </View>
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  lines: { gap: 4 },
  truck: { gap: 4, padding: 12, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  title: { flexDirection: 'row', justifyContent: 'space-between' },
  chosen: { borderColor: W.indT },
  pressed: { backgroundColor: W.press },
  over: { color: W.red },
});
