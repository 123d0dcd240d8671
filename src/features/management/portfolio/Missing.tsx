import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Fold } from '@/kit/Fold';
import { LongRows } from '@/kit/LongRows';
import { WT } from '@/kit/tables';
import { LinkList } from '@/shared/rich/LinkList';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { PortfolioData } from './records';
import { nameOf } from './rules';

/** So many are seen at a glance. */
const FEW = 6;

/** What the projects still lack before their figures can be trusted, with the way to where it is entered. */
export function Missing({ data }: { data: PortfolioData }) {
  const count = toNumber(data.miss_n);
  const [isOpen, setOpen] = useState(count <= FEW);
  return (
    <Fold
      boxed
      title={`${wt('pf.mg.missing')} (${count})`}
      sub={wt('pf.mg.missing_h')}
      isOpen={isOpen}
      onToggle={() => setOpen(!isOpen)}
    >
      <LongRows
        rows={data.projects.filter(({ miss }) => miss.length)}
        stretch={3}
        gap={12}
        draw={project => (
          <View key={project.id}>
            <TrText style={WT.cond}>{nameOf(project)}</TrText>
            <LinkList
              rows={project.miss.map(({ t: title, go, href }) => ({
                title,
                right: <TrText style={[WT.link, styles.way]}>{go}</TrText>,
                onPress: () => openHref(href, go),
              }))}
            />
          </View>
        )}
      />
    </Fold>
  );
}

const styles = StyleSheet.create({ way: { maxWidth: '45%', textAlign: 'right' } });
