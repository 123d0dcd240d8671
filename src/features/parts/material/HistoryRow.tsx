import { StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { fromTo, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { PdfButton } from '@/kit/PdfButton';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { weightOf } from './history';
import type { ListRevision } from './records';

const TONES: Record<string, string> = { delete: 'bad', revision: 'soon' };

const KINDS: Record<string, () => string> = {
  delete: () => t('Silindi'),
  initial: () => t('İlk aktarım'),
  revision: () => t('Revizyon'),
};

type Props = { revision: ListRevision; isFirst: boolean; onPdf: () => unknown };

export function HistoryRow({ revision, isFirst, onPdf }: Props) {
  const { liste_name, file_name, kind, rev_label, prev_rev_label, created_at, created_by } = revision;
  const hasOwnName = file_name && file_name.replace(/\.pdf$/i, '') !== liste_name;
  return (
    <View style={[styles.row, !isFirst && styles.ruled]}>
      <TrText style={WT.bodyB}>{liste_name}</TrText>
      {hasOwnName && <TrText style={WT.cap}>{file_name}</TrText>}
      <View style={styles.facts}>
        <TrText style={WT.note}>{fmtDT(created_at)}</TrText>
        <Tag text={KINDS[kind]?.() ?? kind} tone={TONES[kind] ?? 'prog'} />
        {kind === 'revision' ? (
          <TrText style={WT.text}>{fromTo(prev_rev_label || '—', rev_label || '—')}</TrText>
        ) : (
          <TrText style={WT.bodyB}>{rev_label || '—'}</TrText>
        )}
        <Counts {...revision} />
        <TrText style={[WT.text, styles.right]}>{weightOf(revision)}</TrText>
      </View>
      <View style={styles.facts}>
        <TrText style={WT.cap}>{created_by}</TrText>
        <PdfButton sm onPress={onPdf} style={styles.right} />
      </View>
    </View>
  );
}

function Counts({ kind, n_added, n_removed, n_changed, n_kept }: ListRevision) {
  const added = <TrText style={styles.added}>+{numberText(toNumber(n_added))}</TrText>;
  const removed = <TrText style={styles.removed}>−{numberText(toNumber(n_removed))}</TrText>;
  if (kind === 'delete' || kind === 'initial') {
    return (
      <TrText style={WT.text}>
        {kind === 'delete' ? removed : added} {t('poz (kısa)')}
      </TrText>
    );
  }
  return (
    <TrText style={WT.text}>
      {added} / {removed} / <TrText style={styles.changed}>~{numberText(toNumber(n_changed))}</TrText>
      {toNumber(n_kept) ? `  ${numberText(n_kept)} ${t('korunur')}` : ''}
    </TrText>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4, paddingVertical: 10 },
  ruled: { borderTopWidth: 1, borderTopColor: W.ln2 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 4 },
  added: { color: W.ok },
  removed: { color: W.red },
  changed: { color: W.prog },
  right: { marginLeft: 'auto' },
});
