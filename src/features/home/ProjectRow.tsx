import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressRow } from '@/kit/PressRow';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';

type Props = {
  /** The project's number or the series' code. */
  code: string;
  name: string;
  desc?: string;
  client?: string;
  href: SiteHref;
  /** The headline figure in words, for a screen reader. */
  spoken?: string;
  right: ReactNode;
  /** Under the row, as wide as it. */
  children?: ReactNode;
};

/** A project or a series; a press opens it. */
export function ProjectRow({ code, name, desc, client, href, spoken, right, children }: Props) {
  const title = `${code} · ${name}`;
  return (
    <PressRow
      role="link"
      aria-label={spoken ? `${title}, ${spoken}` : title}
      onPress={() => openHref(href, title)}
      style={styles.row}
    >
      <View style={styles.head}>
        <View style={styles.names}>
          <TrText style={WT.id}>{code}</TrText>
          <TrText numberOfLines={2} style={WT.bodyB}>
            {name}
          </TrText>
          {!!desc && (
            <TrText numberOfLines={3} style={WT.note}>
              {desc}
            </TrText>
          )}
          {!!client && (
            <TrText numberOfLines={1} style={WT.note}>
              {client}
            </TrText>
          )}
        </View>
        <View style={styles.right}>{right}</View>
      </View>
      {children}
    </PressRow>
  );
}

const styles = StyleSheet.create({
  row: { gap: 10, paddingHorizontal: 14 },
  head: { flexDirection: 'row', gap: 12 },
  names: { flex: 1 },
  right: { maxWidth: '38%', alignItems: 'flex-end' },
});
