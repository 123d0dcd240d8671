import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Tag } from '@/kit/Tag';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ChangeOrderRevision } from './records';

type Props = {
  revisions: readonly ChangeOrderRevision[];
  canWrite: boolean;
  onChange: (revisions: ChangeOrderRevision[]) => void;
};

/** The drawings whose change the client pays for: they come from the revision itself. */
export function RevisionFields({ revisions, canWrite, onChange }: Props) {
  if (!revisions.length) return null;
  const edit = (place: number, change: Partial<ChangeOrderRevision>) =>
    onChange(revisions.map((each, i) => (i === place ? { ...each, ...change } : each)));
  return (
    <>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('ek.f.rev')}
      </TrText>
      <TrText style={WT.note}>{wt('ek.f.rev_h')}</TrText>
      {revisions.map(({ rev, pos, txt, det }, i) => (
        <View key={i} style={styles.revision}>
          <View style={styles.head}>
            <Tag text={rev} />
            {canWrite && (
              <Button
                sm
                kind="ghost"
                title={wt('rk.remove')}
                onPress={() => onChange(revisions.filter((_, place) => place !== i))}
              />
            )}
          </View>
          <TextField
            editable={canWrite}
            accessibilityLabel={`${rev} ${t('Poz')}`}
            placeholder={t('Poz')}
            value={pos ?? ''}
            onChangeText={text => edit(i, { pos: text })}
          />
          <TextField
            editable={canWrite}
            accessibilityLabel={`${rev} ${t('Değişiklik')}`}
            placeholder={t('Değişiklik')}
            value={txt ?? ''}
            onChangeText={text => edit(i, { txt: text })}
          />
          <TextField
            multiline
            editable={canWrite}
            placeholder={wt('ek.f.rev_det')}
            value={det ?? ''}
            onChangeText={text => edit(i, { det: text })}
          />
        </View>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  revision: { gap: 8, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
