import { Pressable, StyleSheet, View } from 'react-native';
import { f0, n0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { Select } from '@/shell/kit/Select';
import { Tag } from '@/shell/kit/Tag';
import { W, WT } from '@/shell/kit/tables';
import { WIcon } from '@/shell/kit/WIcon';
import { openHref } from '@/shell/links/openHref';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { type DayItem, hh, partKey } from '../dayForm';
import type { DayPart } from '../records';
import { type DayView, useDayView } from '../view';
import type { ItemDeeds } from './itemDeeds';
import { hoursByPhase, hoursOn, typeName } from './itemRules';
import { People } from './People';
import { changeText, StepRow } from './StepRow';

type Props = { item: DayItem; deeds: ItemDeeds };

/** Something that was worked on: how far it got, and who did it. */
export function ItemCard({ item, deeds }: Props) {
  const view = useDayView();
  const { pid, record, parts, form, canEdit, openItem, setOpenItem } = view;
  const { key, kind, id, label } = item;
  const isPart = kind === 'pos' || kind === 'group';
  const part = parts.get(partKey(item));
  const isOpen = isPart && openItem === key;
  const frame = useRevealed(isOpen);
  const people = Object.values(form.alloc).filter(own => key in own).length;
  const hours = hoursOn(form, key);

  return (
    <View ref={frame} style={[styles.card, isOpen && styles.open]}>
      <View style={styles.head}>
        <Pressable
          role="button"
          aria-expanded={isPart ? isOpen : undefined}
          disabled={!isPart}
          onPress={() => setOpenItem(isOpen ? '' : key)}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <View style={styles.name}>
            <TrText style={styles.label}>{label}</TrText>
            {item.auto && !people && <Tag tone="soon" text={wt('day.auto')} />}
            {isPart && <WIcon name={isOpen ? 'chev-up' : 'chev-down'} />}
          </View>
          <TrText style={WT.cap}>{captionOf(item, part, view)}</TrText>
          {people ? (
            <TrText style={WT.sm}>
              {`${wt('day.people', { n: people })} · `}
              <TrText style={WT.bodyB}>{`${hh(hours)} ${wt('day.h')}`}</TrText>
            </TrText>
          ) : (
            <TrText style={styles.noOne}>{wt('day.no_one')}</TrText>
          )}
        </Pressable>
        {isPart && (
          <Button
            kind="ghost"
            icon="ext"
            a11y={wt('day.part_page')}
            onPress={() => openHref(`/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(id)}`)}
          />
        )}
        {canEdit && <Button kind="ghost" icon="trash" a11y={wt('common.delete')} onPress={() => deeds.remove(key)} />}
      </View>
      {isPart && <Steps item={item} part={part} isOpen={isOpen} hours={hours} deeds={deeds} />}
      {record.stages.length > 0 && kind !== 'wait' && <Stage item={item} part={part} deeds={deeds} />}
      <People item={key} deeds={deeds} />
    </View>
  );
}

function captionOf({ kind, id, type_key }: DayItem, part: DayPart | undefined, { record, list }: DayView): string {
  const type = record.types.find(each => each.type_key === type_key);
  const typeText = list.type_names[type_key] ?? (type ? typeName(type) : type_key);
  const texts = {
    other: [wt('day.k_other'), typeText],
    type: [wt('day.k_type')],
    wait: [wt('day.k_wait'), record.hinds.find(hind => hind.id === id)?.label],
  };
  const ofPart = [part?.descr, typeText, n0(part?.kg) > 0 && `${f0(part?.kg)} kg`];
  return (kind === 'pos' || kind === 'group' ? ofPart : texts[kind]).filter(Boolean).join(' · ');
}

type StepsProps = Props & { part?: DayPart; isOpen: boolean; hours: number };

/** All steps of a part to fill in; of a closed card those that were worked on. */
function Steps({ item, part, isOpen, hours, deeds }: StepsProps) {
  const { list, form, canEdit, canProgress } = useDayView();
  const next = form.progress[partKey(item)] ?? {};
  const named = new Map(list.steps.map(step => [step.key, step]));
  const stepOf = (key: string) => named.get(key) ?? { key, name: key };
  const before = (key: string) => n0(part?.pct[key]);
  const phases = hours ? hoursByPhase(hours, item.steps.map(stepOf)) : [];
  const shown = [...new Set([...item.steps, ...Object.keys(next)])];
  return (
    <>
      {isOpen && part ? (
        list.steps
          .filter(({ key }) => !part.off.includes(key))
          .map(step => (
            <StepRow
              key={step.key}
              item={item.key}
              step={step}
              isWorked={item.steps.includes(step.key)}
              before={before(step.key)}
              percent={next[step.key] ?? before(step.key)}
              canEdit={canEdit}
              canProgress={canProgress}
              deeds={deeds}
            />
          ))
      ) : shown.length ? (
        <View style={styles.steps}>
          {shown.map(key => {
            const changed = next[key];
            const name = stepOf(key).name || key;
            return changed === undefined ? (
              <Tag key={key} text={`${name} ${f0(before(key))}%`} />
            ) : (
              <Tag key={key} tone="prog" text={`${name} ${changeText(before(key), changed)}`} />
            );
          })}
        </View>
      ) : (
        <TrText style={WT.cap}>{wt('day.no_steps')}</TrText>
      )}
      {phases.length > 0 && (
        <TrText style={WT.cap}>
          {`${wt('day.ph_split')}: ${phases.map(([phase, share]) => `${phase} ${hh(share)}`).join(' · ')}`}
        </TrText>
      )}
    </>
  );
}

/** What the hours count for. */
function Stage({ item, part, deeds }: Props & { part?: DayPart }) {
  const { record, canEdit } = useDayView();
  if (!canEdit) return item.stage !== '' && <TrText style={WT.cap}>{`${wt('day.stg_pick')} ${item.stage}`}</TrText>;
  const own = part?.stage ? wt('day.stg_auto', { s: part.stage }) : wt('day.stg_none');
  return (
    <Select
      label={wt('day.stg_pick')}
      value={item.stage}
      options={[
        ['', own],
        ...record.stages.map(({ code, name }) => [code, [code, name].filter(Boolean).join(' · ')] as const),
      ]}
      onChange={stage => deeds.setStage(item.key, stage)}
    />
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: 12, borderBottomWidth: 1, borderColor: W.ln2 },
  open: { borderColor: W.indT, borderWidth: 1 },
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1, minHeight: 48, gap: 2 },
  pressed: { opacity: 0.6 },
  name: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  label: { ...face(F.cb, 17, 22, W.indT), flexShrink: 1 },
  noOne: { ...WT.sm, fontFamily: F.b, color: W.red },
  steps: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
