import { Pressable, StyleSheet, View } from 'react-native';
import { f0, n0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { type DayItem, hh, partKey } from '../dayForm';
import type { DayPart } from '../records';
import { type DayView, useDayView } from '../view';
import { ItemDetails } from './ItemDetails';
import type { ItemDeeds } from './itemDeeds';
import { hoursOn, isPart, partText, typeName } from './itemRules';
import { changeText } from './StepRow';

type Props = { item: DayItem; deeds: ItemDeeds };

/** Something that was worked on. Closed it tells how far it got and who did it; open, both can be changed. */
export function ItemCard({ item, deeds }: Props) {
  const view = useDayView();
  const { crew, parts, form, openItem, setOpenItem } = view;
  const { key, label } = item;
  const part = parts.get(partKey(item));
  const isOpen = openItem === key;
  const frame = useRevealed(isOpen);
  const shares = crew.flatMap(({ worker_id, name }) => {
    const hours = form.alloc[worker_id]?.[key];
    return hours === undefined ? [] : `${name} ${hh(hours)}`;
  });
  return (
    <View ref={frame} style={[styles.card, isOpen && styles.open]}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpenItem(isOpen ? '' : key)}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <View style={styles.title}>
            <TrText style={styles.label}>{label}</TrText>
            {shares.length ? (
              <TrText style={WT.sm}>
                {`${wt('day.people', { n: shares.length })} · `}
                <TrText style={WT.bodyB}>{`${hh(hoursOn(form, key))} ${wt('day.h')}`}</TrText>
              </TrText>
            ) : (
              <TrText style={styles.noOne}>{wt('day.no_one')}</TrText>
            )}
          </View>
          {item.auto && !shares.length && <Tag tone="soon" text={wt('day.auto')} />}
          <TrText style={WT.cap}>{captionOf(item, part, view)}</TrText>
          {!isOpen && shares.length > 0 && (
            <TrText numberOfLines={2} style={WT.cap}>
              {shares.join(' · ')}
            </TrText>
          )}
        </View>
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={22} />
      </Pressable>
      {isOpen ? (
        <ItemDetails item={item} part={part} deeds={deeds} />
      ) : (
        isPart(item) && <StepTags item={item} part={part} />
      )}
    </View>
  );
}

function captionOf({ kind, id, type_key }: DayItem, part: DayPart | undefined, { record, list }: DayView): string {
  const type = record.types.find(each => each.type_key === type_key);
  const typeText = list.type_names[type_key] ?? (type ? typeName(type) : type_key);
  if (part) return partText(part, list);
  if (kind === 'type') return wt('day.k_type');
  if (kind === 'other') return [wt('day.k_other'), typeText].filter(Boolean).join(' · ');
  if (kind !== 'wait') return typeText;
  return [wt('day.k_wait'), record.hinds.find(hind => hind.id === id)?.label].filter(Boolean).join(' · ');
}

/** The steps that were worked on, or whose progress is changed. */
function StepTags({ item, part }: { item: DayItem; part?: DayPart }) {
  const { list, form } = useDayView();
  const next = form.progress[partKey(item)] ?? {};
  const keys = [...new Set([...item.steps, ...Object.keys(next)])];
  if (!keys.length) return <TrText style={WT.cap}>{wt('day.no_steps')}</TrText>;
  return (
    <View style={styles.steps}>
      {keys.map(key => {
        const name = list.steps.find(step => step.key === key)?.name || key;
        const before = n0(part?.pct[key]);
        const percent = next[key] ?? before;
        const isChanged = percent !== before;
        const progress = isChanged ? changeText(before, percent) : `${f0(before)}%`;
        return <Tag key={key} tone={isChanged ? 'prog' : undefined} text={`${name} ${progress}`} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  open: { borderLeftWidth: 3, borderLeftColor: W.indT, paddingLeft: 13 },
  head: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 1 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  label: { ...face(F.cb, 17, 22, W.indT), flex: 1 },
  noOne: { ...WT.sm, maxWidth: '55%', fontFamily: F.b, color: W.red },
  steps: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
