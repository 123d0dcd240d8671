import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { type RecentPage, recentList } from '@/shell/links/recent';
import { TrText } from '@/ui/TrText';
import { BlockCard } from './BlockCard';
import { openedAt } from './openedAt';

/** The pages that the user last opened. */
export function RecentPages() {
  const [pages, setPages] = useState<RecentPage[]>([]);
  useEffect(() => {
    recentList().then(setPages);
  }, []);
  if (!pages.length) return null;
  return (
    <BlockCard quiet icon="hist" title={wt('hm.recent')}>
      <View style={styles.tiles}>
        {pages.map(({ t: title, c: context, u: href, at }) => (
          <Pressable
            key={href}
            role="link"
            onPress={() => openHref(href, title, context)}
            style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
          >
            <TrText numberOfLines={1} style={WT.bodyB}>
              {context || title}
            </TrText>
            {!!context && (
              <TrText numberOfLines={1} style={WT.text}>
                {title}
              </TrText>
            )}
            <TrText style={WT.cap}>{openedAt(at, new Date())}</TrText>
          </Pressable>
        ))}
      </View>
    </BlockCard>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: '45%',
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.quiet,
  },
  pressed: { backgroundColor: W.press },
});
