import { ScrollView, StyleSheet, View } from 'react-native';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { areaText, captionOf, type Known, statusOf, timeText } from './captions';
import { linksOf } from './links';
import type { PhotoRow } from './records';

type Props = { photo: PhotoRow; known: Known; pid: number; onLeave: () => void };

/** What a photo shows, who took it and when, and where it leads. */
export function PhotoFacts({ photo, known, pid, onLeave }: Props) {
  const { a, u = '', c, by, at } = photo;
  const status = statusOf(photo, known);
  const area = areaText(a);
  const unit = known.units[u];

  function follow(href: string) {
    onLeave();
    return openHref(href);
  }

  return (
    <ScrollView style={styles.facts} contentContainerStyle={styles.content}>
      <View style={styles.row}>
        <TrText style={WT.bodyB}>{captionOf(photo, known)}</TrText>
        {status && <Tag {...status} />}
        {!!area && <Tag text={area} />}
        {unit && <TrText style={WT.text}>{dotted(unit.code, unit.name)}</TrText>}
      </View>
      {!!c && <TrText style={WT.body}>{c}</TrText>}
      <TrText style={WT.note}>{dotted(by, timeText(at))}</TrText>
      <View style={styles.row}>
        {linksOf(photo, known, pid).map(({ label, href }, i) => (
          <Button key={i} sm title={label} onPress={() => follow(href)} />
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  facts: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 6, paddingHorizontal: 16, paddingTop: 12, paddingBottom: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
