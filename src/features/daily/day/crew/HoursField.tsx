import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { NumIn } from '@/kit/NumIn';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { differ, shortHours } from '../dayForm';
import type { CrewDeeds } from './crewDeeds';
import { quarters } from './hours';

type Props = {
  worker: string;
  name: string;
  hours: number;
  /** Of an ordinary day. */
  usual: number;
  canEdit: boolean;
  deeds: CrewDeeds;
};

/** How long someone was there: the whole day, half of it, or as typed. */
export const HoursField = memo(function HoursField({ worker, name, hours, usual, canEdit, deeds }: Props) {
  const set = (value: number | '') => deeds.setHours(worker, Number(value));
  const choices = [
    [usual, shortHours(usual)],
    [usual / 2, '½'],
  ] as const;
  return (
    <View style={styles.hours}>
      {canEdit && (
        <SegTabs
          hint={name}
          options={choices}
          value={choices.find(([each]) => !differ(each, hours))?.[0]}
          onChange={set}
        />
      )}
      <NumIn
        width={54}
        value={hours}
        limit={quarters}
        disabled={!canEdit}
        a11y={`${name} · ${wt('day.h')}`}
        onChange={set}
      />
      <TrText style={WT.note}>{wt('day.h')}</TrText>
    </View>
  );
});

const styles = StyleSheet.create({
  hours: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
