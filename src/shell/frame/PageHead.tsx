import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Crumbs } from './Crumbs';
import { HowTo } from './HowTo';

type Props = {
  title: string;
  right?: ReactNode;
  pid?: number | null;
  crumbs?: boolean;
  sub?: string;
  /** Key of the page's help in the server's texts. */
  help?: string;
  children?: ReactNode;
};

export function PageHead({ title, right, pid, crumbs = true, sub, help, children }: Props) {
  return (
    <View style={styles.head}>
      {crumbs && <Crumbs title={title} pid={pid} />}
      <View style={styles.row}>
        <TrText role="heading" style={[WT.h1, styles.title]}>
          {title}
        </TrText>
        {right}
      </View>
      {sub && <TrText style={[WT.r, styles.sub]}>{sub}</TrText>}
      {help && <HowTo k={help} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingTop: 8, paddingBottom: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 6 },
  title: { flexGrow: 1, flexShrink: 1 },
  sub: { marginTop: 4 },
});
