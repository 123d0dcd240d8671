import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { Measure } from '@/shared/charts/native';
import { openHref } from '@/shell/links/openHref';
import { Photo } from '@/ui/Photo';
import { TrText } from '@/ui/TrText';
import { Viewer } from '@/ui/Viewer';
import type { PortfolioData } from './records';

const GAP = 8;

/** The latest photos of the projects. */
export const Photos = memo(function Photos({ data: { photos } }: { data: PortfolioData }) {
  const [shown, setShown] = useState('');
  return (
    <Panel title={wt('pf.mg.photos')}>
      {photos.length === 0 && <EmptyList none={wt('pf.mg.no_photos')} noMatch={null} done={null} />}
      <Measure>
        {width => (
          <View style={styles.grid}>
            {photos.map(({ thumb, href, label, at }, i) => (
              <View key={i} style={{ width: (width - GAP) / 2 }}>
                <Photo
                  uri={photoUrl(thumb)}
                  w={(width - GAP) / 2}
                  h={110}
                  onPress={() => (href.startsWith('/api.php') ? setShown(photoUrl(href)) : openHref(href))}
                />
                <TrText numberOfLines={1} style={WT.cap}>
                  {dotted(label, fmtDM(at))}
                </TrText>
              </View>
            ))}
          </View>
        )}
      </Measure>
      <Viewer uri={shown} onClose={() => setShown('')} />
    </Panel>
  );
});

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP } });
