import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { ProjectOverview, ProjectSpeed } from '@/features/dashboard/records';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { newerNotes } from '@/shared/forms/newerNotes';
import { mayPlan } from '@/steel/recount';
import { TrText } from '@/ui/TrText';
import { areaName } from './areas';
import {
  changedSpeeds,
  keyOfRow,
  mergeSpeeds,
  perHour,
  SPEED_MODES,
  type SpeedBody,
  speedBody,
  speedForm,
} from './speedRows';

/** The record that the speeds are part of. */
export type SpeedRecord = {
  look: () => Promise<ProjectOverview>;
  save: (body: SpeedBody) => Promise<object | undefined>;
};

type Props = { pid: number; speed: ProjectSpeed; record: SpeedRecord; onClose: () => void };

/** Planned speeds, and how hours without a product type are spread. */
export function SpeedSheet({ pid, speed, record, onClose }: Props) {
  const stored = speedForm(speed);
  const { values, newer, edit, drop, saveOver, leave } = useDraft(`speed ${pid}`, stored);
  const note = newerNotes({ newer, drop });

  async function saveAndClose() {
    const planned = changedSpeeds(speed, stored, values);
    if (planned.length && !(await mayPlan(pid, planned))) return;
    await saveOver({
      look: record.look,
      read: now => (now.speed ? speedForm(now.speed) : undefined),
      merge: mergeSpeeds(values),
      send: (form, _, now) => record.save(speedBody(form, now.speed ?? speed)),
    });
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ov.sp.cfg')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: saveAndClose }]}
    >
      <Select
        label={wt('ov.sp.mode')}
        value={values.mode}
        options={SPEED_MODES.map(mode => [mode, wt(`ov.sp.m_${mode}`)])}
        onChange={mode => edit({ mode })}
        hint={wt(`ov.sp.h_${values.mode}`)}
      />
      {speed.rows.map(row => {
        const key = keyOfRow(row);
        const [target, share] = [`target ${key}`, `share ${key}`] as const;
        return (
          <View key={key} style={styles.row}>
            <View style={styles.block}>
              <TrText style={[WT.bodyB, styles.name]}>{dotted(areaName(row.area), row.name)}</TrText>
              <TextField
                style={styles.field}
                label={`${wt('ov.sp.c_plan')}, ${perHour(row)}`}
                placeholder={perHour(row)}
                keyboardType="decimal-pad"
                value={values[target]}
                onChangeText={text => edit({ [target]: text })}
              />
              {values.mode === 'manual' && (
                <TextField
                  style={styles.field}
                  label={wt('ov.sp.c_share')}
                  placeholder="%"
                  keyboardType="decimal-pad"
                  value={values[share]}
                  onChangeText={text => edit({ [share]: text })}
                />
              )}
            </View>
            {note(target)}
            {note(share)}
          </View>
        );
      })}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  block: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  name: { flex: 1, marginBottom: 8 },
  field: { width: 110 },
});
