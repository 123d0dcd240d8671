import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { WT } from '@/kit/tables';
import { usePlaced } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { Crumbs } from './Crumbs';
import { HowTo } from './HowTo';

type Props = {
  title: string;
  /**
   * The page's deeds, the main one last: it stands in the same place on every page, and is the only black button. What
   * only the content knows it puts there by `HeadDeeds`.
   */
  right?: ReactNode;
  pid?: number | null;
  crumbs?: boolean;
  sub?: string;
  /** Key of the page's help in the server's texts. */
  help?: string;
  children?: ReactNode;
};

/** Whoever may not read a page finds its title there, and nothing to do. */
export const RefusedCtx = createContext(false);

export function PageHead({ title, right, pid, crumbs = true, sub, help, children }: Props) {
  const isRefused = useContext(RefusedCtx);
  return (
    <View style={styles.head}>
      {crumbs && <Crumbs title={title} pid={pid} />}
      <View style={styles.row}>
        <TrText role="heading" style={[WT.h1, styles.title]}>
          {title}
        </TrText>
        {!isRefused && <Deeds>{right}</Deeds>}
      </View>
      {sub && <TrText style={[WT.note, styles.sub]}>{sub}</TrText>}
      {help && <HowTo k={help} />}
      {!isRefused && children}
    </View>
  );
}

/** Apart, so that a button placed there draws nothing else of the head again. */
function Deeds({ children }: { children: ReactNode }) {
  const placed = usePlaced('head');
  if (!children && !placed) return null;
  return (
    <View style={styles.deeds}>
      {children}
      {placed}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingTop: 4, paddingBottom: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 6 },
  deeds: {
    maxWidth: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 8,
    marginLeft: 'auto',
  },
  title: { flexGrow: 1, flexShrink: 1 },
  sub: { marginTop: 4 },
});
