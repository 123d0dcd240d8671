import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { n0 } from '@/core/figures';
import { num } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/shell/kit/choices';
import { AlertBox } from '@/shell/kit/notices';
import { Select } from '@/shell/kit/Select';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { LoadBar } from './LoadBar';
import { capacity, isOver, tonnes } from './load';
import { type NewLoad, NewLoadFields } from './NewLoadFields';
import type { ShippingPlan, ShippingPlanChoice } from './records';

type Props = {
  data: ShippingPlanChoice;
  /** Missing for a new one. */
  plan?: ShippingPlan;
  /** In tonnes. */
  cap: number;
  isTooMuch: boolean;
  form: NewLoad;
  onChange: (change: Partial<NewLoad>) => void;
  onPlan: (id: string) => void;
};

export function LoadChoice({ data, plan, cap, isTooMuch, form, onChange, onPlan }: Props) {
  const { parts, pcs, items, skip } = data.sel;
  const add = n0(data.sel.kg);
  const kg = n0(plan?.kg);
  const total = { a: tonnes(kg + add), c: capacity(cap) };
  return (
    <>
      <View style={styles.lines}>
        <TrText style={WT.bodyB}>{wt('shp.sel', { n: parts, q: num(n0(pcs)), t: tonnes(add) })}</TrText>
        <TrText style={WT.r}>{items.join(', ')}</TrText>
        {!!skip && <TrText style={WT.sm}>{wt('shp.skip', { n: skip })}</TrText>}
      </View>
      <Select
        label={wt('shp.pick_t')}
        value={plan ? String(plan.id) : 'new'}
        options={[...data.plans.map((each): Option => [String(each.id), planText(each)]), ['new', wt('shp.new')]]}
        onChange={onPlan}
      />
      <View style={styles.lines}>
        <LoadBar kg={kg} add={add} cap={cap} />
        <TrText style={WT.sm}>{wt('shp.after', total)}</TrText>
        {plan && <TrText style={WT.r}>{loadText(plan)}</TrText>}
        {plan?.over && <TrText style={[WT.bodyB, styles.over]}>{wt('shp.over')}</TrText>}
      </View>
      {isTooMuch && (
        <AlertBox title={wt('shp.warn', { ...total, d: tonnes(kg + add - cap * 1000) })}>
          {wt('shp.warn_hint')}
          {isOver(add, cap) && ` ${wt('shp.split', { n: Math.ceil(add / (cap * 1000)) })}`}
        </AlertBox>
      )}
      {!plan && <NewLoadFields vehicles={data.vehicles} form={form} onChange={onChange} />}
    </>
  );
}

const planText = ({ no, vehicle, date, dest }: ShippingPlan) =>
  dotted(no, vehicle && wt(`shp.veh.${vehicle}`), fmtD(date) || wt('shp.no_date'), dest);

function loadText({ kg, cap_t, parts, pcs }: ShippingPlan): string {
  const left = n0(cap_t) * 1000 - n0(kg);
  return dotted(
    wt('shp.load', { a: tonnes(kg), c: capacity(cap_t) }),
    wt('shp.cnt', { n: n0(parts), q: num(n0(pcs)) }),
    wt(left < -0.05 ? 'shp.over_by' : 'shp.left', { t: tonnes(Math.abs(left)) }),
  );
}

const styles = StyleSheet.create({ lines: { gap: 4 }, over: { color: W.red } });
