import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { ProjectsHost } from './host';

type Props = {
  project: { no: string; name: string; sub?: string; href: SiteHref };
  /** Of the opened page; else the name. */
  title?: string;
  children?: ReactNode;
};

/** A project in a list: its number and name, what the list tells of it, and a press opens it. */
export function ProjectRow({ project: { no, name, sub, href }, title = name, children }: Props) {
  return (
    <Pressable
      role="link"
      aria-label={`${no} ${name}`}
      onPress={() => openHref(href, title)}
      style={({ pressed }) => [rowInset, pressed && styles.pressed]}
    >
      <TrText style={styles.name}>
        {!!no && <TrText style={styles.number}>{`${no}  `}</TrText>}
        {name}
      </TrText>
      {!!sub && (
        <TrText numberOfLines={3} style={WT.note}>
          {sub}
        </TrText>
      )}
      {children}
    </Pressable>
  );
}

/** A line of a row, its parts at both ends. */
export const Line = ({ children }: { children: ReactNode }) => <View style={styles.line}>{children}</View>;

/** The last line of a row: what can be done with the project. */
export const Actions = ({ children }: { children: ReactNode }) => (
  <View style={[styles.line, styles.actions]}>{children}</View>
);

type TrashProps = { project: { id: number; name: string; confirm_no: string }; host: ProjectsHost };

export const TrashButton = ({ project: { id, name, confirm_no: no }, host }: TrashProps) => (
  <Button
    sm
    kind="ghost"
    icon="trash"
    a11y={t('Sil (çöp kutusuna)')}
    onPress={() => host.askDeletion({ purge: false, project: { id, name, no } })}
  />
);

export const rowInset: ViewStyle = { gap: 4, paddingHorizontal: 14, paddingVertical: 12 };

const styles = StyleSheet.create({
  pressed: { backgroundColor: W.press },
  name: face(F.sb, 15, 20, W.indT),
  number: { fontFamily: F.cb },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 2 },
  actions: { justifyContent: 'flex-end', gap: 12 },
});
