import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { half } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { dropBase } from '@/steel/base';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import { changePart } from '../changePart';
import { usePart } from '../host';
import type { PartDetail } from '../records';

/** When the part is to be made and erected. */
export const PlanCard = () => (
  <Panel title={t('Plan')} lead={t('Yakın planda görünür')} bodyStyle={styles.phases}>
    <PhasePlan phase="fab" title={t('İmalat planı')} />
    <PhasePlan phase="mont" title={t('Montaj planı')} />
  </Panel>
);

function PhasePlan({ phase, title }: { phase: 'fab' | 'mont'; title: string }) {
  const { pid, base, data: detail, query } = usePart();
  const planIn = ({ unit }: PartDetail) => ({
    start: unit[`${phase}_start`]?.slice(0, 10) ?? '',
    end: unit[`${phase}_end`]?.slice(0, 10) ?? '',
  });
  const planned = planIn(detail);
  const { values, isDirty, edit, saveOver, drop } = useDraft(`plan ${phase} ${base}`, planned);
  const { start, end } = values;
  const [isOpen, setOpen] = useState(false);
  const [error, setError] = useState('');
  const hasPlan = !!(planned.start || planned.end);
  const isEditing = isOpen || isDirty;

  async function store() {
    setError('');
    try {
      check(values);
      await saveOver({
        look: query.look,
        read: planIn,
        send(plan) {
          check(plan);
          return changePart(query, () => api(`${base}&a=plan`, { phase, ...plan }));
        },
      });
      setOpen(false);
    } catch (failure) {
      setError(messageOf(failure));
      // Perhaps it is stored, and only the answer got lost.
      query.reload();
    } finally {
      dropBase(pid);
    }
  }

  function close() {
    drop();
    setOpen(false);
  }

  return (
    <View style={styles.phase}>
      <View style={styles.line}>
        <View style={styles.dates}>
          <TrText style={WT.bodyB}>{title}</TrText>
          <TrText style={WT.note}>
            {hasPlan ? `${fmtD(planned.start) || '…'} – ${fmtD(planned.end) || '…'}` : t('Plan girilmedi')}
          </TrText>
        </View>
        {detail[`can_plan_${phase}`] && !isEditing && (
          <Button sm title={hasPlan ? t('Değiştir') : t('Plan gir')} onPress={() => setOpen(true)} />
        )}
      </View>
      {isEditing && (
        <>
          <View style={styles.fields}>
            <DateField
              clear
              {...EVER}
              label={t('Başlangıç')}
              value={start}
              onChange={day => edit({ start: day })}
              style={half}
            />
            <DateField
              clear
              {...EVER}
              label={t('Bitiş')}
              value={end}
              min={start || EVER.min}
              start={start}
              onChange={day => edit({ end: day })}
              style={half}
            />
          </View>
          <Err text={error} />
          <View style={styles.fields}>
            <Button title={t('Kaydet')} onPress={store} />
            <Button title={t('Vazgeç')} onPress={close} />
          </View>
        </>
      )}
    </View>
  );
}

/** A colleague may have moved the other day meanwhile. */
function check({ start, end }: { start: string; end: string }) {
  if (start && end && end < start) throw new Error(t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'));
}

const styles = StyleSheet.create({
  phases: { gap: 16 },
  phase: { gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  dates: { flex: 1, gap: 2 },
  fields: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
