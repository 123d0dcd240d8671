import { memo, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { ProgBar } from '@/kit/ProgBar';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { groupCompany } from '@/shared/rich/companies';
import { TrText } from '@/ui/TrText';
import { completion, type DayItem, type NewItem, partKey } from '../dayForm';
import type { DayHost } from '../host';
import type { DayPart } from '../records';
import { partText } from './itemRules';
import { OtherWorkForm } from './OtherWorkForm';
import { partPicker, type Wanted } from './picker';

/** Without a search the cards below stay near. */
const FEW = 5;
const MOST = 30;

const ANY: Wanted = { search: '', type: '', isAnySite: false };

type Props = Pick<DayHost, 'list' | 'parts' | 'record'> & {
  items: readonly DayItem[];
  onPick: (part: DayPart) => void;
  onOther: (item: NewItem) => void;
};

/** Finds the parts that were worked on: first those of the last days. */
export const WorkedPartPicker = memo(function WorkedPartPicker({ list, parts, record, items, onPick, onOther }: Props) {
  const [wanted, setWanted] = useState(ANY);
  const [isLong, setLong] = useState(false);
  const { search, type, isAnySite } = wanted;
  const want = (change: Partial<Wanted>) => setWanted(now => ({ ...now, ...change }));

  const picker = useMemo(() => partPicker({ list, parts, record }), [list, parts, record]);
  // Bit by bit, so that the first key doesn't have to wait for it.
  useEffect(() => {
    const timer = setInterval(() => picker.prepare() || clearInterval(timer), 16);
    return () => clearInterval(timer);
  }, [picker]);
  // The keys come first, then the rows.
  const asked = useDeferredValue(wanted);
  const { head, parts: found } = useMemo(() => picker.find(asked), [picker, asked]);
  // What was worked on lately is in the way of a day that is filled in already.
  const [isFolded, setFolded] = useState(items.length > 0);
  const isRecent = head === 'day.recent';
  const shown = isRecent && isFolded ? [] : found.slice(0, isLong ? MOST : FEW);
  const left = isRecent && isFolded ? 0 : found.length - shown.length;

  const types = Object.entries(list.type_names);
  const dates = new Map(record.recent.map(({ key, date }) => [key, date]));
  const picked = new Set(items.map(partKey));

  function pick(part: DayPart) {
    want({ search: '' });
    setLong(false);
    onPick(part);
  }

  return (
    <View style={styles.picker}>
      <SearchBox placeholder={wt('day.search')} value={search} onChangeText={text => want({ search: text })} />
      <View style={styles.others}>
        {types.length > 1 && (
          <Select
            value={type}
            options={[['', wt('day.all_types')], ...types]}
            onChange={next => want({ type: next })}
            style={styles.type}
          />
        )}
        <OtherWorkForm record={record} onAdd={onOther} />
      </View>
      {!!record.site && (
        <Check label={wt('day.all_sites')} value={isAnySite} onChange={isAny => want({ isAnySite: isAny })} />
      )}
      {isRecent ? (
        <Pressable
          role="button"
          aria-expanded={!isFolded}
          onPress={() => setFolded(!isFolded)}
          style={({ pressed }) => [styles.fold, pressed && styles.pressed]}
        >
          <TrText style={[WT.h3, styles.texts]}>{`${wt(head)} (${found.length})`}</TrText>
          <WIcon name={isFolded ? 'chev-down' : 'chev-up'} />
        </Pressable>
      ) : (
        <TrText style={WT.h3}>{wt(head, { n: found.length })}</TrText>
      )}
      {shown.map(part => (
        <PartRow
          key={partKey(part)}
          part={part}
          date={dates.get(partKey(part))}
          list={list}
          record={record}
          isPicked={picked.has(partKey(part))}
          onPress={() => pick(part)}
        />
      ))}
      {!found.length && (
        <EmptyList
          none={wt('day.no_parts')}
          noMatch={wt('common.empty_filter')}
          done={null}
          hasAny={list.parts.length > 0}
        />
      )}
      {left > 0 &&
        (isLong ? (
          <TrText style={WT.cap}>{wt('day.more', { n: left })}</TrText>
        ) : (
          <Button kind="ghost" title={t('Daha fazla göster ({n})', { n: left })} onPress={() => setLong(true)} />
        ))}
    </View>
  );
});

type RowProps = Pick<DayHost, 'list' | 'record'> & {
  part: DayPart;
  /** When it was last worked on. */
  date?: string;
  isPicked: boolean;
  onPress: () => void;
};

function PartRow({ part, date, list, record, isPicked, onPress }: RowProps) {
  const { label, site } = part;
  const done = completion(part, list.steps);
  const lately = date && (date === record.today ? wt('day.today') : fmtDM(date));
  const maker = record.site && site !== record.site && groupCompany(site);
  const remark = [lately, maker].filter(Boolean).map(text => `  ${text}`);
  return (
    <Pressable
      role="button"
      aria-selected={isPicked}
      onPress={onPress}
      style={({ pressed }) => [styles.row, isPicked && styles.picked, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>
          {label}
          <TrText style={WT.note}>{remark.join('')}</TrText>
        </TrText>
        <TrText numberOfLines={2} style={WT.cap}>
          {partText(part, list)}
        </TrText>
      </View>
      <ProgBar width={76} pct={done} text={percentText(done)} />
      <WIcon name={isPicked ? 'check' : 'plus'} size={20} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  picker: { gap: 8 },
  others: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  type: { flex: 1, minWidth: 150 },
  fold: { minHeight: CONTROL, flexDirection: 'row', alignItems: 'center' },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  picked: { borderColor: W.indT, backgroundColor: W.sel },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1 },
});
