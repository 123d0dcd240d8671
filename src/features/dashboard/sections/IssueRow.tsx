import { StyleSheet, View } from 'react-native';
import { daysBetween, fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { IssueGroup, IssueItem } from '@/features/dashboard/records';
import { PressRow } from '@/kit/PressRow';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { areaName } from './areas';

type Props = { group: IssueGroup; item: IssueItem; today: string; isFirst: boolean };

export function IssueRow({ group, item, today, isFirst }: Props) {
  const { no, late, href } = item;
  const title = group === 'tasks' ? item.title : item.label;
  const sub = subOf(group, item);
  return (
    <PressRow role="link" disabled={!href} isFirst={isFirst} onPress={() => openHref(href)} style={styles.row}>
      <TrText style={[WT.id, styles.no, group === 'ncr' && styles.wide]}>{no}</TrText>
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{title || '—'}</TrText>
        {!!sub && (
          <TrText numberOfLines={1} style={WT.note}>
            {sub}
          </TrText>
        )}
        <TrText style={[WT.note, late && styles.late]}>{dueOf(item, today)}</TrText>
      </View>
    </PressRow>
  );
}

function subOf(group: IssueGroup, { who, area, descr, status }: IssueItem) {
  const inspected = area && areaName(area === 'site' || area === 'quality' ? area : 'shop');
  const parts = {
    tasks: [who],
    insp: [who, inspected],
    ncr: [descr, status === 'in_fix' && wt('ov.i.in_fix'), who],
  };
  return dotted(...parts[group]);
}

function dueOf({ due, late }: IssueItem, today: string) {
  if (!due) return wt('ov.i.no_due');
  if (!late) return fmtDM(due);
  return `${fmtDM(due)} · ${wt('common.days_late', { n: Math.max(1, daysBetween(due, today)) })}`;
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', gap: 10, paddingHorizontal: 0, paddingVertical: 8 },
  no: { width: 46 },
  wide: { width: 'auto', minWidth: 62 },
  texts: { flex: 1 },
  late: { color: W.red },
});
