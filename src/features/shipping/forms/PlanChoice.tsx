import { StyleSheet, View } from 'react-native';
import { n0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/shell/kit/choices';
import { AlertBox } from '@/shell/kit/notices';
import { Select } from '@/shell/kit/Select';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { shippingCapacity, shippingNumber, shippingTonnes } from '../model/formats';
import { isOver, loadText, tripText } from '../model/load';
import type { ShippingPlanDraft } from '../model/plans';
import type { ShippingPlansReply } from '../records';
import { LoadBar } from './LoadBar';
import { PlanFields } from './PlanFields';

type Props = {
  data: ShippingPlansReply;
  /** Missing for a new one. */
  plan?: ShippingPlansReply['plans'][number];
  /** In tonnes. */
  cap: number;
  isTooMuch: boolean;
  form: ShippingPlanDraft;
  onChange: (change: Partial<ShippingPlanDraft>) => void;
  onPlan: (id: string) => void;
};

/** What is to be loaded, the truck that takes it, and how full that will be. */
export function PlanChoice({ data, plan, cap, isTooMuch, form, onChange, onPlan }: Props) {
  const { parts, pcs, items, skip } = data.sel;
  const add = n0(data.sel.kg);
  const kg = n0(plan?.kg);
  const total = { a: shippingTonnes(kg + add), c: shippingCapacity(cap) };
  return (
    <>
      <View style={styles.lines}>
        <TrText style={WT.bodyB}>{wt('shp.sel', { n: parts, q: shippingNumber(pcs), t: shippingTonnes(add) })}</TrText>
        <TrText style={WT.r}>{`${items.join(', ')}${parts > items.length ? ' …' : ''}`}</TrText>
        {!!skip && <TrText style={WT.sm}>{wt('shp.skip', { n: skip })}</TrText>}
      </View>
      <Select
        label={wt('shp.pick_t')}
        value={plan ? String(plan.id) : 'new'}
        options={[
          ...data.plans.map((each): Option => [String(each.id), dotted(each.no, tripText(each))]),
          ['new', wt('shp.new')],
        ]}
        onChange={onPlan}
      />
      <View style={styles.lines}>
        <LoadBar kg={kg} add={add} cap={cap} />
        <TrText style={WT.sm}>{wt('shp.after', total)}</TrText>
        {plan && <TrText style={WT.r}>{loadText(plan)}</TrText>}
        {plan?.over && <TrText style={[WT.bodyB, styles.over]}>{wt('shp.over')}</TrText>}
      </View>
      {isTooMuch && (
        <AlertBox title={wt('shp.warn', { ...total, d: shippingTonnes(kg + add - cap * 1000) })}>
          {wt('shp.warn_hint')}
          {isOver(add, cap) && ` ${wt('shp.split', { n: Math.ceil(add / (cap * 1000)) })}`}
        </AlertBox>
      )}
      {!plan && <PlanFields vehicles={data.vehicles} form={form} onChange={onChange} />}
    </>
  );
}

const styles = StyleSheet.create({ lines: { gap: 4 }, over: { color: W.red } });
