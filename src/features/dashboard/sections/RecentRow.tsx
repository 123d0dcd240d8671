import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { RecentItem } from '@/features/dashboard/records';
import { PressRow } from '@/kit/PressRow';
import { W, WT } from '@/kit/tables';
import { WIcon, type WIconName } from '@/kit/WIcon';
import { openHref, openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { Thumb } from './Thumb';

const RECENT_ICONS: Partial<Record<string, WIconName>> = {
  daily: 'clock',
  comment: 'msg',
  insp: 'shield',
  field: 'alert',
  delivery: 'truck',
  ship: 'truck',
};

const MOST_PHOTOS = 4;

export function RecentRow({ item, today, isFirst }: { item: RecentItem; today: string; isFirst: boolean }) {
  const { kind, state, title, day, sub, href, photos } = item;
  const look = state === 'ok' ? LOOKS.ok : state === 'nok' ? LOOKS.nok : LOOKS.neutral;
  return (
    <View>
      <PressRow role="link" disabled={!href} isFirst={isFirst} onPress={() => openHref(href)} style={styles.row}>
        <View style={[styles.icon, { backgroundColor: look.ground }]}>
          <WIcon name={RECENT_ICONS[kind] ?? 'list'} size={16} color={look.ink} />
        </View>
        <View style={styles.texts}>
          <TrText style={WT.bodyB}>{dotted(title, kind === 'daily' && fmtDM(day))}</TrText>
          {!!sub && (
            <TrText numberOfLines={2} style={WT.note}>
              {sub}
            </TrText>
          )}
          <TrText style={WT.cap}>{timeOf(item, today)}</TrText>
        </View>
      </PressRow>
      {photos.length > 0 && (
        <View style={styles.photos}>
          {photos.slice(0, MOST_PHOTOS).map(({ thumb, full }, i) => (
            <Thumb key={i} uri={thumb} w={64} h={48} label={title} onPress={() => openSite(full)} />
          ))}
        </View>
      )}
    </View>
  );
}

function timeOf({ at, date_only }: RecentItem, today: string) {
  const date = at?.slice(0, 10);
  const time = date_only ? '' : at?.slice(11, 16);
  return [date === today ? wt('common.today') : fmtDM(date), time].filter(Boolean).join(' ');
}

const LOOKS = {
  ok: { ground: W.okBg, ink: W.ok },
  nok: { ground: W.redBg, ink: W.red },
  neutral: { ground: W.sel, ink: W.indT },
};

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', gap: 10, paddingHorizontal: 0, paddingVertical: 8 },
  icon: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  texts: { flex: 1 },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginLeft: 38, marginBottom: 10 },
});
