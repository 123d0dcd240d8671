import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { NumIn } from '@/kit/NumIn';
import { W, WT } from '@/kit/tables';
import { LARGE_LETTERS } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { nameIn } from '../base/names';
import { isActive, scopeChange, scopeNumber } from './model';
import { StepDetails, type StepProps } from './StepDetails';

type Props = StepProps & {
  /** Of its area in the project. */
  share: number;
};

/** A step with its weight; the rest unfolds. */
export const StepCard = memo(function StepCard(props: Props) {
  const { step, share, mayEdit, edit } = props;
  const [isOpen, setOpen] = useState(false);
  const { key, w, color } = step;
  const name = nameIn(step);
  const isOn = isActive(step);
  return (
    <View style={styles.step}>
      <View style={styles.head}>
        <View style={[styles.colour, { backgroundColor: color || W.line.kur }]} />
        <View style={styles.name}>
          {/* Long words would break. */}
          <TrText style={[WT.body, !isOn && styles.passive]} maxFontSizeMultiplier={LARGE_LETTERS}>
            {name}
          </TrText>
          <TrText style={WT.cap}>
            {isOn ? wt('kur.st.part_pct', { n: numberText((share * scopeNumber(w)) / 100, 1) }) : wt('kur.inactive')}
          </TrText>
        </View>
        <NumIn
          a11y={`${wt('kur.st.weight')}: ${name}`}
          value={w}
          onChange={next => edit(now => scopeChange(now, 'steps', key, { w: next }))}
          disabled={!mayEdit}
        />
        <Button
          sm
          kind="ghost"
          aria-expanded={isOpen}
          a11y={`${wt('kur.edit')}: ${name}`}
          onPress={() => setOpen(!isOpen)}
        />
      </View>
      {isOpen && <StepDetails {...props} />}
    </View>
  );
});

const styles = StyleSheet.create({
  step: { gap: 8, paddingVertical: 6, borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  colour: { width: 12, height: 28, borderRadius: W.r.tag },
  name: { flex: 1 },
  passive: { color: W.mut },
});
