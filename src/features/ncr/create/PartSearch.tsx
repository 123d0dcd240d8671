import { memo, useState } from 'react';
import { Keyboard, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Field, SearchBox } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { ChosenPart } from './form';
import { usePartSearch } from './usePartSearch';

type Props = {
  project: number;
  label: string;
  onPick: (part: ChosenPart) => void;
  /** More rows aren't drawn. */
  most?: number;
};

/** Finds a part of a project. Once it is picked, the list folds away until the user looks for another. */
export const PartSearch = memo(function PartSearch({ project, label, onPick, most }: Props) {
  const { typed, setTyped, query } = usePartSearch(project);
  const [isOpen, setOpen] = useState(true);

  function type(text: string) {
    setTyped(text);
    setOpen(true);
  }

  function pick({ kind, id, label }: ChosenPart) {
    setTyped('');
    setOpen(false);
    Keyboard.dismiss();
    onPick({ kind, id, label });
  }

  return (
    <Field label={label}>
      <SearchBox
        accessibilityLabel={label}
        placeholder={wt('in.parts_ph')}
        value={typed}
        onFocus={() => setOpen(true)}
        onChangeText={type}
      />
      {isOpen && (
        <Gate q={query}>
          {found => (
            <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.list}>
              {found.slice(0, most).map(part => (
                <Pressable
                  key={`${part.kind}:${part.id}`}
                  role="button"
                  onPress={() => pick(part)}
                  style={({ pressed }) => [styles.row, pressed && styles.pressed]}
                >
                  <View style={styles.texts}>
                    <TrText style={WT.bodyB}>{part.label}</TrText>
                    {!!part.descr && <TrText style={WT.note}>{part.descr}</TrText>}
                  </View>
                  <TrText style={WT.cap}>{wt(`in.k_${part.kind}`)}</TrText>
                </Pressable>
              ))}
              {!found.length && <TrText style={[WT.note, styles.none]}>{wt('in.no_parts')}</TrText>}
            </ScrollView>
          )}
        </Gate>
      )}
    </Field>
  );
});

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
