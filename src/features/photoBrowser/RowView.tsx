import { Pressable, StyleSheet, View } from 'react-native';
import { addDays, dayDate } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { photoCount, timeText } from './captions';
import type { GroupRow, Row } from './content';
import { GAP, INSET } from './gallery';
import type { PhotoBrowserData, PhotoRow } from './records';
import { Thumb } from './Thumb';

type Props = {
  row: Row;
  pid: number;
  units: PhotoBrowserData['units'];
  /** The side of a tile. */
  tile: number;
  today: string;
  /** Opens the viewer at a place of the list. */
  onOpen: (list: PhotoRow[], at: number) => void;
  onMore: (gallery: string) => void;
  onSelect: (key: string) => void;
};

/** A row of the panel under a tab. */
export function RowView({ row, pid, units, tile, today, onOpen, onMore, onSelect }: Props) {
  switch (row.is) {
    case 'day':
      return (
        <TrText role="heading" style={styles.day}>
          {dayName(row.day, today)} <TrText style={WT.note}>{photoCount(row.n)}</TrText>
        </TrText>
      );
    case 'tiles':
      return (
        <View style={styles.tiles}>
          {row.photos.map((photo, i) => (
            <Pressable
              key={i}
              role="button"
              aria-label={timeText(photo.at)}
              onPress={() => onOpen(row.list, row.from + i)}
            >
              <Thumb pid={pid} photo={photo.k} side={tile} />
              <Mark code={units[photo.u ?? '']?.code} />
            </Pressable>
          ))}
        </View>
      );
    case 'more':
      return (
        <Button
          title={wt('fo.more', { n: numberText(row.n) })}
          onPress={() => onMore(row.gallery)}
          style={styles.more}
        />
      );
    case 'group':
      return <GroupView row={row} pid={pid} onPress={() => onSelect(row.key)} />;
    case 'heading':
      return (
        <TrText role="heading" style={styles.heading}>
          {row.text}
        </TrText>
      );
    case 'text':
      return <TrText style={styles.text}>{row.text}</TrText>;
  }
}

function dayName(day: string, today: string) {
  if (day === today) return wt('fo.today');
  return day === addDays(today, -1) ? wt('fo.yesterday') : dayDate(day);
}

const Mark = ({ code }: { code?: string }) =>
  !!code && (
    <TrText numberOfLines={1} style={styles.mark}>
      {code}
    </TrText>
  );

function GroupView({ row, pid, onPress }: { row: GroupRow; pid: number; onPress: () => void }) {
  const { cover, title, sub, marks = [], count, date } = row;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.group, pressed && styles.pressed]}>
      <Thumb pid={pid} photo={cover?.k} side={56} />
      <View style={styles.titles}>
        <TrText style={WT.bodyB}>{title}</TrText>
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
        {marks.length > 0 && (
          <View style={styles.marks}>
            {marks.map(({ text, tone }) => (
              <Tag key={text} text={text} tone={tone} />
            ))}
          </View>
        )}
      </View>
      <View style={styles.figures}>
        <TrText style={WT.cond}>{count}</TrText>
        <TrText style={WT.cap}>{date}</TrText>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  day: { ...WT.bodyB, paddingTop: 10, paddingBottom: 6 },
  tiles: { flexDirection: 'row', gap: GAP, paddingBottom: GAP },
  mark: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 5,
    paddingVertical: 2,
    borderBottomLeftRadius: W.r.tag,
    borderBottomRightRadius: W.r.tag,
    backgroundColor: 'rgba(0,0,0,0.6)',
    ...face(F.csb, 13, 16, W.onInd),
  },
  more: { alignSelf: 'center', marginVertical: 12 },
  heading: { ...WT.bodyB, paddingTop: 12, paddingBottom: 4 },
  text: { ...WT.text, paddingVertical: 6, color: W.mut },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    marginHorizontal: -INSET,
    paddingHorizontal: INSET,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  pressed: { backgroundColor: W.press },
  titles: { flex: 1, gap: 2 },
  marks: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  figures: { alignItems: 'flex-end', gap: 2 },
});
