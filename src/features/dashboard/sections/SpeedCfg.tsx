import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { OverviewContext } from '@/features/dashboard/model';
import type { ProjectSpeed } from '@/features/dashboard/records';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { areaName } from './areas';
import { keyOfRow, perHour, SPEED_MODES, type SpeedDraft, speedDraft } from './speedRows';

type Props = {
  context: OverviewContext;
  open: boolean;
  onClose: () => void;
  save: (draft: SpeedDraft) => Promise<object | undefined>;
};

/** Planned speeds, and how hours without a product type are spread. */
export function SpeedCfg({ context: { overview, pid }, open, ...props }: Props) {
  const { speed } = overview;
  return open && speed ? <OpenSheet {...props} pid={pid} speed={speed} /> : null;
}

type SheetProps = Pick<Props, 'onClose' | 'save'> & { pid: number; speed: ProjectSpeed };

function OpenSheet({ pid, speed, onClose, save }: SheetProps) {
  const { values: draft, edit, ...form } = useDraft(`speed ${pid}`, speedDraft(speed));
  const type = (field: 'targets' | 'split', key: string) => (text: string) =>
    edit({ [field]: { ...draft[field], [key]: text } });

  async function saveAndClose() {
    await form.save(() => save(draft));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ov.sp.cfg')}
      onClose={() => form.leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: saveAndClose }]}
    >
      <Select
        label={wt('ov.sp.mode')}
        value={draft.mode}
        options={SPEED_MODES.map(mode => [mode, wt(`ov.sp.m_${mode}`)])}
        onChange={mode => edit({ mode })}
        hint={wt(`ov.sp.h_${draft.mode}`)}
      />
      {speed.rows.map(row => {
        const key = keyOfRow(row);
        return (
          <View key={key} style={styles.block}>
            <TrText style={[WT.bodyB, styles.name]}>{dotted(areaName(row.area), row.name)}</TrText>
            <TextField
              style={styles.field}
              label={`${wt('ov.sp.c_plan')}, ${perHour(row)}`}
              placeholder={perHour(row)}
              keyboardType="decimal-pad"
              value={draft.targets[key]}
              onChangeText={type('targets', key)}
            />
            {draft.mode === 'manual' && (
              <TextField
                style={styles.field}
                label={wt('ov.sp.c_share')}
                placeholder="%"
                keyboardType="decimal-pad"
                value={draft.split[key]}
                onChangeText={type('split', key)}
              />
            )}
          </View>
        );
      })}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  block: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  name: { flex: 1, marginBottom: 8 },
  field: { width: 110 },
});
