import { StyleSheet } from 'react-native';
import { fmtDM } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { percentText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { usePart } from '../host';
import type { PartRevNote } from '../records';

const MOST = 6;

/** What the customer has changed about the part. */
export function RevisionsPanel() {
  const { revs } = usePart().data;
  if (!revs.length) return null;
  return (
    <Panel
      title={t('Müşteri revizyonu')}
      lead={t('Değişiklik geçmişi — eski değerler görünür kalır.')}
      bodyStyle={styles.lines}
    >
      {revs.slice(0, MOST).map((revision, i) => (
        <TrText key={i} style={WT.text}>
          <TrText style={styles.label}>
            {revision.label || '—'}
            {revision.status !== 'onaylandi' && ` (${t('taslak')})`}
          </TrText>
          : {changeOf(revision) || '—'}
        </TrText>
      ))}
    </Panel>
  );
}

function changeOf({ text, unit: n, unit_kind, disp, reset, date }: PartRevNote): string {
  const unit = n && (unit_kind === 'group' ? t('{n} montajı', { n }) : t('poz {n}', { n }));
  return dotted(
    `${text ?? ''}${unit ? ` (${unit})` : ''}`,
    disp,
    reset.length > 0 && `${reset.join(', ')} ${percentText(0)}`,
    fmtDM(date),
  );
}

const styles = StyleSheet.create({ lines: { gap: 8 }, label: { fontFamily: F.b } });
