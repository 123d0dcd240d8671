import { useState } from 'react';
import { View } from 'react-native';
import { toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { half } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { SearchBox, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { assignedText } from '../forms/PlanPicker';
import { shippingNumber } from '../model/formats';
import type { ShippingBoot, ShippingPlan, ShippingUnit } from '../records';
import { AddTotal } from './AddTotal';
import { added, addRequests, pickedParts } from './addParts';
import type { SheetHost } from './host';
import { shopText } from './Offered';
import { UnitRow } from './UnitRow';
import { useBoardTries } from './useBoard';
import { useOffered } from './useOffered';

const GROUPS = [
  ['ready', 'shp.tab_ready'],
  ['waiting', 'shp.tab_wait'],
  ['oos', 'shp.tab_oos'],
] as const;

/** Puts parts on a truck, also some of their pieces. */
export function AddPartsSheet({ host, plan: asked }: { host: SheetHost; plan: ShippingPlan }) {
  const { pid, data: boot, send, closeSheet, tell } = host;
  const plan = boot.plans.find(({ id }) => id === asked.id) ?? asked;
  const name = `shipping add ${pid} ${plan.id}`;
  const draft = useDraft<Record<string, string>>(name, {});
  const { values: typed, edit, drop, leave } = draft;
  const tries = useBoardTries(name, draft.isDirty);
  const [search, setSearch] = useState('');
  const [tab, setTab] = useState(() => GROUPS.find(([group]) => boot[group].length)?.[0] ?? 'ready');
  const [isSending, setSending] = useState(false);
  const picked = pickedParts(boot, typed);
  const found = useOffered(boot, search);

  async function add() {
    const wrong = picked.find(({ n }) => Number.isNaN(n));
    if (wrong) throw new Error(wt('p5.buy.err.qty', { v: wrong.unit.label }));
    const requests = addRequests(picked, plan.id);
    if (!requests.length) throw new Error(wt('shp.add_none'));
    setSending(true);
    try {
      let latest: ShippingBoot | undefined;
      for (const body of requests) {
        latest = await send('plan_add', body, undefined, added(body, tries));
        if (!latest) return;
        // What is on the truck isn't sent again when a later request fails.
        drop(body.keys);
      }
      drop();
      closeSheet();
      if (latest) tell(assignedText({ result: { ...latest.result, no: plan.no } }));
    } finally {
      setSending(false);
    }
  }

  /** Asks nothing when colleagues have planned all that was picked. */
  function close() {
    if (isSending) return;
    if (picked.length) return leave(closeSheet);
    drop();
    closeSheet();
  }

  const draw = (unit: ShippingUnit, isEarly: boolean) => {
    const { key, n } = unit;
    const isPicked = key in typed;
    return (
      <UnitRow
        key={key}
        unit={unit}
        state={isEarly ? shopText(unit) : undefined}
        isChosen={isPicked}
        onChoose={isOn => !isSending && (isOn ? edit({ [key]: amountText(toNumber(n)) }) : drop([key]))}
      >
        {isPicked && (
          <TextField
            label={`${wt('p5.ship.qty')} / ${shippingNumber(n)}`}
            accessibilityLabel={`${unit.label}: ${wt('p5.ship.qty')}`}
            keyboardType="decimal-pad"
            selectTextOnFocus
            editable={!isSending}
            value={typed[key]}
            onChangeText={text => edit({ [key]: text })}
            style={half}
          />
        )}
      </UnitRow>
    );
  };

  const isSearching = !!search.trim();
  const groups = GROUPS.map(([group, title]) => ({
    group,
    title: wt(title),
    units: found.filter(each => each.group === group).map(({ unit }) => unit),
  }));
  const shown = groups.filter(({ group, units }) => (isSearching ? units.length : group === tab));
  const hasAny = GROUPS.some(([group]) => boot[group].length);
  return (
    <Sheet
      visible
      title={wt('shp.add_t', { no: plan.no })}
      onClose={close}
      foot={picked.some(({ n }) => n > 0) && <AddTotal plan={plan} picked={picked} />}
      actions={[{ label: wt('shp.add_btn'), primary: true, onPress: () => draft.sending(add()) }]}
    >
      <SearchBox
        placeholder={wt('p5.ship.find_ph')}
        accessibilityLabel={wt('p5.ship.find_h')}
        value={search}
        onChangeText={setSearch}
      />
      {!isSearching && hasAny && (
        <SegTabs
          full
          options={groups.map(({ group, title, units }) => [group, `${title} (${units.length})`] as const)}
          value={tab}
          onChange={setTab}
        />
      )}
      {shown.map(({ group, title, units }) => (
        <View key={group}>
          {isSearching && <TrText style={WT.h3}>{`${title} (${units.length})`}</TrText>}
          <LongRows rows={units} draw={unit => draw(unit, group === 'waiting')} />
        </View>
      ))}
      {!shown.some(({ units }) => units.length) && (
        <EmptyList
          none={wt('shp.add_empty')}
          noMatch={wt(isSearching ? 'p5.ship.find_none' : 'shp.tab_empty')}
          done={null}
          hasAny={hasAny}
        />
      )}
    </Sheet>
  );
}
