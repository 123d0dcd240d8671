import { Fragment } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { percentText } from '@/core/written';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { useRevealed } from '@/ui/keyboard';
import { LARGE_LETTERS, letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { type DayItem, partKey, shortHours } from '../dayForm';
import { type DayHost, useDayHost } from '../host';
import type { DayPart } from '../records';
import { ItemDetails } from './ItemDetails';
import type { ItemDeeds } from './itemDeeds';
import { hoursOn, isPart, partText, typeName } from './itemRules';
import { changeText } from './StepRow';

type Props = { item: DayItem; deeds: ItemDeeds };

/** Something that was worked on. Closed it is one line: how far it got and how long it took. Open, all can be changed. */
export function ItemCard({ item, deeds }: Props) {
  const host = useDayHost();
  const { crew, parts, form, openItem, setOpenItem } = host;
  const { key, label } = item;
  const part = parts.get(partKey(item));
  const isOpen = openItem === key;
  const frame = useRevealed(isOpen);
  const shares = crew.flatMap(({ worker_id, name }) => {
    const hours = form.alloc[worker_id]?.[key];
    return hours === undefined ? [] : `${name} ${shortHours(hours)}`;
  });
  const steps = isPart(item) ? stepsOf(item, part, host) : [];
  const hasLargeLetters = letterScale() > LARGE_LETTERS;
  const stepLine = !isOpen && isPart(item) && (
    <TrText numberOfLines={hasLargeLetters ? 2 : 1} style={[styles.steps, !hasLargeLetters && styles.beside]}>
      {steps.map(({ step, text, isChanged }, i) => (
        <Fragment key={step}>
          {i > 0 && ' · '}
          <TrText style={isChanged && styles.changed}>{text}</TrText>
        </Fragment>
      ))}
      {!steps.length && wt('day.no_steps')}
    </TrText>
  );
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
            <TrText
              numberOfLines={isOpen ? undefined : 1}
              style={[styles.label, !isOpen && isPart(item) && !hasLargeLetters && styles.short]}
            >
              {label}
            </TrText>
            {!hasLargeLetters && stepLine}
            {shares.length ? (
              <TrText style={WT.text}>
                {`${wt('day.people', { n: shares.length })} · `}
                <TrText style={WT.bodyB}>{`${shortHours(hoursOn(form, key))} ${wt('day.h')}`}</TrText>
              </TrText>
            ) : (
              <TrText style={styles.noOne}>{wt('day.no_one')}</TrText>
            )}
          </View>
          {hasLargeLetters && stepLine}
          {item.auto && !shares.length && <Tag tone="soon" text={wt('day.auto')} />}
          {isOpen && <TrText style={WT.cap}>{captionOf(item, part, host)}</TrText>}
        </View>
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={22} />
      </Pressable>
      {isOpen && isPart(item) && !part && (
        <View style={styles.tags}>
          {steps.map(({ step, text, isChanged }) => (
            <Tag key={step} tone={isChanged ? 'prog' : undefined} text={text} />
          ))}
          {!steps.length && <TrText style={WT.cap}>{wt('day.no_steps')}</TrText>}
        </View>
      )}
      {isOpen && <ItemDetails item={item} part={part} deeds={deeds} />}
    </View>
  );
}

function captionOf({ kind, id, type_key }: DayItem, part: DayPart | undefined, { record, list }: DayHost): string {
  const type = record.types.find(each => each.type_key === type_key);
  const typeText = list.type_names[type_key] ?? (type ? typeName(type) : type_key);
  if (part) return partText(part, list);
  if (kind === 'type') return wt('day.k_type');
  if (kind === 'other') return dotted(wt('day.k_other'), typeText);
  if (kind !== 'wait') return typeText;
  return dotted(wt('day.k_wait'), record.hinds.find(hind => hind.id === id)?.label);
}

/** The steps that were worked on, or whose progress is changed. */
function stepsOf(item: DayItem, part: DayPart | undefined, { list, form }: DayHost) {
  const next = form.progress[partKey(item)] ?? {};
  return [...new Set([...item.steps, ...Object.keys(next)])].map(step => {
    const name = list.steps.find(({ key }) => key === step)?.name || step;
    const before = toNumber(part?.pct[step]);
    const percent = next[step] ?? before;
    const isChanged = percent !== before;
    // Of a part that has left the list nobody knows how far it is.
    const progress = isChanged ? changeText(before, percent) : part && percentText(before);
    return { step, isChanged, text: [name, progress].filter(Boolean).join(' ') };
  });
}

const styles = StyleSheet.create({
  card: { gap: 8, paddingHorizontal: 16, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  open: { borderLeftWidth: 3, borderLeftColor: W.indT, paddingLeft: 13, paddingVertical: 10 },
  head: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 1 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  label: { ...face(F.cb, 17, 22, W.indT), flex: 1 },
  noOne: { ...WT.text, maxWidth: '55%', fontFamily: F.b, color: W.red },
  /** Beside its steps. */
  short: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', maxWidth: '50%' },
  steps: WT.cap,
  beside: { flex: 1 },
  changed: { fontFamily: F.b, color: W.prog },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
