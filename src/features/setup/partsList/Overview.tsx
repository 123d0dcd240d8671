import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { unitLabel } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import type { BomData } from './useEntry';

type Props = {
  pid: number;
  data: BomData;
  canWrite: boolean;
  canImport: boolean;
  isSaving: boolean;
  /** There are lines to fill in already. */
  isTyping: boolean;
  /** Opens the whole list, where others are imported. */
  onOpen: () => void;
  onType: () => void;
};

/** How the parts list stands, and the ways to fill it. */
export function Overview({
  pid,
  data: { setup, bom },
  canWrite,
  canImport,
  isSaving,
  isTyping,
  onOpen,
  onType,
}: Props) {
  const { n, kg, m } = setup.bom;
  const isDone = setup.steps.some(({ key, done }) => key === 'bom' && done);
  const measured = bom.types.filter(({ unit }) => unit === 'm' || unit === 'm2');
  return (
    <Panel bodyStyle={styles.body}>
      {isDone && <Tag tone="done" text={wt('kur.done')} />}
      <TrText style={WT.note}>{wt('kur.bom.lead')}</TrText>
      <TrText style={WT.bodyB}>
        {dotted(
          wt('kur.bom.now', { n: numberText(toNumber(n)), kg: numberText(toNumber(kg)) }),
          toNumber(m) ? wt('kur.bom.now_m', { n: numberText(toNumber(m)) }) : '',
        )}
      </TrText>
      <View style={styles.way}>
        <Button title={wt(canImport ? 'kur.bom.upload' : 'kur.open')} disabled={isSaving} onPress={onOpen} />
        <TrText style={WT.cap}>{wt('kur.bom.upload_h')}</TrText>
      </View>
      {canWrite && (
        <View style={styles.way}>
          <Button icon="edit" title={wt('kur.bom.manual')} disabled={isTyping} onPress={onType} />
          <TrText style={WT.cap}>{wt('kur.bom.manual_h')}</TrText>
        </View>
      )}
      {measured.length > 0 && (
        <View>
          <TrText style={WT.bodyB}>{wt('kur.bom.conv')}</TrText>
          {measured.map(({ key, name, unit, conv }) => (
            <TrText key={key} style={WT.text}>
              {name}: 1 {unitLabel(unit)} ={' '}
              {toNumber(conv) ? `${numberText(toNumber(conv), 2)} kg` : t('ağırlığı girilmemiş')}
            </TrText>
          ))}
          <TrText style={WT.cap}>{wt('kur.bom.conv_h')}</TrText>
          {!measured.every(({ conv }) => toNumber(conv)) && (
            <MoreLink title={t('Pano ayarları')} href={`/project.php?id=${pid}&tab=ayar`} />
          )}
        </View>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  way: { gap: 4, alignItems: 'flex-start' },
});
