import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { MIcon } from '@/kit/MIcon';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { NewsItem } from './records';

export function NewsBanner({ news }: { news: NewsItem }) {
  const { id, title, body, imp } = news;
  return (
    <Pressable
      role="link"
      onPress={() => openHref(`/news.php?id=${id}`, wt('sh.news'))}
      style={({ pressed }) => [styles.banner, imp && styles.important, pressed && styles.pressed]}
    >
      <View style={[styles.sign, imp && styles.redSign]}>
        <MIcon name="mega" size={20} color={imp ? W.onTone : W.onInd} />
      </View>
      <View style={styles.texts}>
        <TrText numberOfLines={2} style={WT.bodyB}>
          {title}
        </TrText>
        <TrText numberOfLines={2} style={WT.note}>
          {body}
        </TrText>
      </View>
      <TrText style={[WT.link, imp && { color: W.red }]}>{wt('sh.news')}</TrText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  important: { borderColor: W.redLn, backgroundColor: W.redBg },
  pressed: { opacity: 0.7 },
  sign: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: W.ind,
  },
  redSign: { backgroundColor: W.red },
  texts: { flex: 1 },
});
