import { memo } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { Tag } from '@/shell/kit/Tag';
import { Field, SearchBox } from '@/shell/kit/TextField';
import { CONTROL, W, WT } from '@/shell/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { ChosenPart } from './form';
import { usePartSearch } from './usePartSearch';

type Props = {
  project: number;
  part: ChosenPart | null;
  /** The same function each time spares the list a redraw with every key typed below it. */
  onChange: (part: ChosenPart | null) => void;
};

/** What the finding is about. */
export const PartField = memo(function PartField({ project, part, onChange }: Props) {
  if (!part) return <PartSearch key={project} project={project} onChange={onChange} />;
  return (
    <Row>
      <TrText style={WT.body}>{wt('ncr.part')}:</TrText>
      <Tag text={part.label} />
      <Button sm icon="x" a11y={wt('ncr.part_clear')} onPress={() => onChange(null)} />
    </Row>
  );
});

function PartSearch({ project, onChange }: Omit<Props, 'part'>) {
  const { typed, setTyped, query } = usePartSearch(project);
  return (
    <Field label={wt('ncr.part')}>
      <SearchBox
        accessibilityLabel={wt('ncr.part')}
        placeholder={wt('in.parts_ph')}
        value={typed}
        onChangeText={setTyped}
      />
      <Gate q={query}>
        {found => (
          <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.list}>
            {found.map(({ kind: stored, id, label, descr }) => {
              const kind = stored === 'group' ? 'group' : 'pos';
              return (
                <Pressable
                  key={`${kind}:${id}`}
                  role="button"
                  onPress={() => onChange({ kind, id: String(id), label })}
                  style={({ pressed }) => [styles.row, pressed && styles.pressed]}
                >
                  <View style={styles.texts}>
                    <TrText style={WT.bodyB}>{label}</TrText>
                    {!!descr && <TrText style={WT.r}>{descr}</TrText>}
                  </View>
                  <TrText style={WT.cap}>{wt(`in.k_${kind}`)}</TrText>
                </Pressable>
              );
            })}
            {!found.length && <TrText style={[WT.r, styles.none]}>{wt('in.no_parts')}</TrText>}
          </ScrollView>
        )}
      </Gate>
    </Field>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, maxHeight: 288, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  row: {
    minHeight: CONTROL,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1 },
  none: { padding: 12 },
});
