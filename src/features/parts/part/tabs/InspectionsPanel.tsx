import { StyleSheet, View } from 'react-native';
import { clientKey } from '@/core/clientKey';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { push } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import type { PartInspection } from '../records';
import { InspectionRow } from './InspectionRow';

/** By part: the key of a new inspection until its answer has come. A second press asks for the same one. */
const newKeys = ownWork('', 'inspection');

/** The part's inspections. Whoever may inspect starts one here, or repeats one that has failed. */
export function InspectionsPanel() {
  const { pid, kind, id, base, data: detail, query } = usePart();
  const { inspections, qual, unit } = detail;
  const failed = toRepeat(inspections);

  async function open(action: 'self_create' | 'reinspect', request: object) {
    try {
      const inspection = await api(`/api/inspections.php?a=${action}&pid=${pid}`, request);
      push({ pathname: '/inspect', params: { id: String(inspection.id) } });
    } catch (error) {
      // Perhaps it has begun, and only the answer got lost.
      query.reload();
      throw error;
    }
  }

  async function inspect() {
    // Once one has ended, a press means another.
    const ended = inspections.filter(({ status }) => status !== 'open').length;
    const key = newKeys(`${base} ${ended}`);
    key.write(key.read() || clientKey());
    await open('self_create', {
      type: 'quality',
      target: 'part',
      project_id: pid,
      part: { kind, id },
      area: unit.phase === 'saha' ? 'site' : 'shop',
      client_key: key.read(),
    });
    key.write('');
  }

  return (
    <Panel title={t('Denetimler')} bodyStyle={styles.body}>
      {qual?.can_inspect && (
        <View style={styles.buttons}>
          <Button icon="list" title={t('Denetim yap')} onPress={inspect} />
          {failed && (
            <Button
              icon="undo"
              title={t('D-{n} tekrar denetimi', { n: failed.seq })}
              onPress={() => open('reinspect', { id: Number(failed.id) })}
            />
          )}
        </View>
      )}
      <LongRows
        gap={16}
        rows={inspections}
        draw={inspection => <InspectionRow key={inspection.id} inspection={inspection} />}
      />
      {!inspections.length && <TrText style={WT.note}>{t('Denetim yok.')}</TrText>}
    </Panel>
  );
}

/** The first failed one that nobody is repeating. */
export const toRepeat = (inspections: readonly PartInspection[]) =>
  inspections.find(
    ({ id, status }) =>
      status === 'failed' &&
      !inspections.some(other => other.status === 'open' && Number(other.reinspect_of) === Number(id)),
  );

const styles = StyleSheet.create({
  body: { gap: 16 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
