import { memo, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { newId } from '@/core/newId';
import type { wt } from '@/core/server/webDict';
import { LANGS, lang, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { ColourSheet } from '@/kit/ColourSheet';
import { Tag } from '@/kit/Tag';
import { CONTROL, W, WT } from '@/kit/tables';
import { nameOf } from '@/steel/names';
import type { WorkStep } from '@/steel/records';
import { KInput } from '@/ui/Field';
import { TrText } from '@/ui/TrText';
import { addSubStep, changeStep, isActive, moveStep, removeStep, STEP_COLOURS, type Uses, usesOf } from './stepList';
import type { Edit } from './useSteps';

export type StepRowProps = {
  step: WorkStep;
  /** In the list of all steps. */
  place: number;
  /** Nothing to change places with. */
  isFirst: boolean;
  isLast: boolean;
  /** Its progress is that of its sub-steps. */
  hasSubs?: boolean;
  canWrite: boolean;
  isBusy: boolean;
  uses: Uses;
  edit: Edit;
  /** Told of a step that stays, as it has so many entries. */
  onUsed: (n: number) => void;
  T: typeof wt;
};

/** The next step comes to lie under the finger: the second tap of a double one must not remove it too. */
let removedAt = 0;

export const StepRow = memo(function StepRow(props: StepRowProps) {
  const { step, place, isFirst, isLast, hasSubs, canWrite, isBusy, uses, edit, onUsed, T } = props;
  const [isColouring, setColouring] = useState(false);
  const isTop = !step.parent_key;
  const color = step.color || '#5E6B7A';
  const name = nameOf(step) || step.step_key;
  const editable = canWrite && !isBusy;
  const used = uses[step.step_key] ?? 0;

  const change = (part: Partial<WorkStep>) => edit(({ steps }) => ({ steps: changeStep(steps, place, part) }));

  // The row shows another step afterwards: what is typed next must not go to that one.
  function move(by: -1 | 1) {
    Keyboard.dismiss();
    edit(({ steps }) => ({ steps: moveStep(steps, place, by) }));
  }

  async function addSub() {
    const warning = t('Bundan sonra yalnız alt adımlar sayılır; bu adımın {n} kaydı artık sayılmaz.', { n: used });
    if (used && !hasSubs && !(await confirm(`${T('steps.add_sub')}?`, warning))) return;
    const name = { lang: lang(), name: T('steps.new_name') };
    const key = newId('u');
    edit(({ steps }) => ({ steps: addSubStep(steps, place, name, key) }));
  }

  function remove() {
    if (Date.now() - removedAt < 500) return;
    removedAt = Date.now();
    Keyboard.dismiss();
    edit(({ steps }) => {
      const n = usesOf(steps, step, uses);
      if (n) onUsed(n);
      return { steps: removeStep(steps, place, uses) };
    });
  }

  return (
    <View style={[styles.row, !isTop && styles.sub, !isActive(step) && styles.passive]}>
      <View style={styles.side}>
        {isTop ? (
          <Pressable
            role="button"
            aria-label={t('Renk')}
            disabled={!editable}
            hitSlop={9}
            onPress={() => setColouring(true)}
            style={[styles.swatch, { backgroundColor: color }]}
          />
        ) : (
          <TrText style={styles.branch}>└</TrText>
        )}
        {canWrite && (
          <>
            <Button kind="ghost" icon="chev-up" a11y="up" onPress={() => move(-1)} disabled={isFirst} />
            <Button kind="ghost" icon="chev-down" a11y="down" onPress={() => move(1)} disabled={isLast} />
          </>
        )}
      </View>

      <View style={styles.fields}>
        <View style={[styles.names, !canWrite && styles.readOnly]}>
          {LANGS.map(([code], i) => (
            <View key={code} style={[styles.named, i > 0 && styles.line]}>
              <TrText style={[WT.cap, styles.lang]}>{code.toUpperCase()}</TrText>
              <KInput
                value={step[`name_${code}`] ?? ''}
                onChangeText={text => change({ [`name_${code}`]: text })}
                placeholder={name}
                accessibilityLabel={`${code.toUpperCase()}: ${name}`}
                maxLength={100}
                editable={editable}
                style={[WT.text, styles.name]}
              />
            </View>
          ))}
        </View>
        <View style={styles.figures}>
          <TrText style={[WT.note, styles.caption]}>{T('steps.col_w')}</TrText>
          <KInput
            value={String(step.weight_pct ?? '')}
            onChangeText={text => change({ weight_pct: text.replace(/[^\d.,]/g, '') })}
            accessibilityLabel={`${T('steps.col_w')}: ${name}`}
            keyboardType="decimal-pad"
            selectTextOnFocus
            editable={editable}
            style={[WT.text, styles.weight, !canWrite && styles.readOnly]}
          />
          <Check
            label={T('steps.col_on')}
            value={isActive(step)}
            onChange={isOn => change({ is_active: isOn ? 1 : 0 })}
            disabled={!canWrite}
          />
          <View style={styles.space} />
          {canWrite && isTop && <Button kind="ghost" icon="plus" a11y={T('steps.add_sub')} onPress={addSub} />}
          {canWrite && <Button kind="ghost" icon="trash" a11y={T('steps.del')} onPress={remove} />}
        </View>
        {used > 0 && <Tag text={T('steps.used', { n: used })} />}
      </View>

      <ColourSheet
        colours={STEP_COLOURS}
        value={color}
        visible={isColouring}
        onClose={() => setColouring(false)}
        onPick={picked => change({ color: picked })}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  sub: { paddingLeft: 12 },
  passive: { opacity: 0.55 },
  side: { width: CONTROL, alignItems: 'center', gap: 4 },
  swatch: { width: 26, height: 26, marginTop: 5, borderRadius: W.r.ctl },
  branch: { ...WT.h2, height: 31 },
  fields: { flex: 1, gap: 6 },
  names: { borderWidth: 1, borderColor: W.fld, borderRadius: W.r.ctl, backgroundColor: W.pan },
  named: { flexDirection: 'row', alignItems: 'center', paddingLeft: 8 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  lang: { width: 24 },
  name: { flex: 1, minWidth: 0, height: 36, paddingHorizontal: 4, paddingVertical: 0 },
  figures: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  caption: { flexShrink: 1 },
  weight: {
    width: 60,
    height: CONTROL,
    paddingHorizontal: 8,
    paddingVertical: 0,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
    textAlign: 'right',
  },
  readOnly: { borderColor: W.ln, backgroundColor: W.quiet },
  space: { flex: 1 },
});
