import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { CONTROL, W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { partRemark } from '../model/parts';
import type { NcrPartsProps } from '../pieces';
import type { NcrMulti, NcrPart } from '../records';
import { PartBody } from './PartBody';
import { PartTick } from './PartTick';
import { PartState } from './StatePill';

type HeadProps = {
  part: NcrPart;
  multi: NcrMulti;
  isOpen: boolean;
  isSelected: boolean;
  /** Missing where nothing can be done with a selection. */
  onSelect?: (id: number) => void;
  onToggle: (id: number) => void;
};

/** A part in a line or two; opened, with all that belongs to it. */
export const PartCard = ({ record, actions, openLink, ...head }: NcrPartsProps & HeadProps) => (
  <View style={[styles.card, head.isOpen && styles.open]}>
    <PartHead {...head} />
    {head.isOpen && <PartBody {...{ record, actions, openLink }} part={head.part} />}
  </View>
);

const PartHead = memo(function PartHead({ part, multi, isOpen, isSelected, onSelect, onToggle }: HeadProps) {
  const { id, label, profile, other, note, photos } = part;
  const sub = partRemark(part, multi);
  const b = photos.filter(({ ph }) => ph === 'b').length;
  return (
    <View style={styles.head}>
      {onSelect && <PartTick label={label} isOn={isSelected} onPress={() => onSelect(id)} />}
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => onToggle(id)}
        style={({ pressed }) => [styles.texts, pressed && styles.pressed]}
      >
        <View style={styles.line}>
          <TrText style={[WT.bodyB, styles.name]}>
            {label}
            {!!profile && <TrText style={WT.note}>{`  ${profile}`}</TrText>}
          </TrText>
          {photos.length > 0 && <TrText style={WT.cap}>{wt('ncr.ph_ba_n', { b, a: photos.length - b })}</TrText>}
        </View>
        <PartState part={part} multi={multi} />
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
        {other.length > 0 && <TrText style={styles.other}>{wt('ncr.p_other', { c: other.join(', ') })}</TrText>}
        {!!note && !isOpen && (
          <TrText numberOfLines={1} style={WT.note}>
            {`${wt('ncr.note_h')}: ${note}`}
          </TrText>
        )}
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  open: { borderColor: W.ink },
  head: { flexDirection: 'row', alignItems: 'stretch', paddingLeft: 12 },
  texts: { flex: 1, gap: 4, minHeight: CONTROL, paddingVertical: 10, paddingRight: 12 },
  pressed: { backgroundColor: W.press },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  name: { flex: 1 },
  other: { ...WT.note, color: W.wtx },
});
