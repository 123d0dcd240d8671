import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { groupCompany } from '@/shared/rich/companies';
import { TrText } from '@/ui/TrText';
import type { DayRecord } from './records';
import type { OpenDay } from './useDay';

type Props = { open: OpenDay; record: DayRecord; approve: (undo: boolean) => Promise<void> };

/** A day has a record for each area, company and request for extra work. Below, whether this one is approved. */
export function RecordChoice({ open: { asked, go, day: query }, record, approve }: Props) {
  const { area, areas, site, sites, subs, day, today, date, can_approve } = record;
  const isApproved = day?.status === 'approved';
  const state = isApproved
    ? wt('day.st_approved', { by: day.approved_by ?? '' })
    : wt(`day.st_${day ? 'draft' : 'new'}`);
  return (
    <>
      {areas.length > 1 && (
        <SegTabs
          full
          value={area}
          options={areas.map(each => [each, wt(`common.${each}`)] as const)}
          onChange={next => next !== area && go({ area: next })}
        />
      )}
      {site && sites.length > 1 && (
        <SegTabs
          full
          value={site}
          options={sites.map(each => [each, groupCompany(each)] as const)}
          onChange={next => next !== site && go({ site: next })}
        />
      )}
      {subs.length > 0 && (
        <Select
          label={t('Ek iş talebi')}
          value={asked.sub}
          options={[['', wt('day.sub_main')], ...subs.map(({ code, name }) => [code, dotted(code, name)] as const)]}
          onChange={sub => sub !== asked.sub && go({ sub })}
        />
      )}
      <View style={styles.state}>
        <Tag tone={isApproved ? 'done' : day ? 'prog' : undefined} text={state} />
        {query.data?.isCopy && !query.err && <TrText style={WT.note}>…</TrText>}
        {can_approve && day && date <= today && (
          <Button
            kind={isApproved ? 'ghost' : undefined}
            icon={isApproved ? undefined : 'check'}
            title={wt(isApproved ? 'day.undo' : 'day.approve_d')}
            onPress={() => approve(isApproved)}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
