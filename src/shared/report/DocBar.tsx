import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { WIconName } from '@/kit/WIcon';
import type { PrintChoice } from '@/shell/links/printHtml';
import { Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';
import { closeScreen } from './closeScreen';
import { DOC_OUT } from './openReport';

const ICONS: Record<PrintChoice, WIconName> = { print: 'doc', share: 'send' };

type Props = {
  title: string;
  onOut: (choice: PrintChoice) => unknown;
  /** Further buttons. */
  children?: ReactNode;
};

/** Above every document, be it the app's own or a page of the platform: what it is, and what to do with it. */
export const DocBar = ({ title, onOut, children }: Props) => (
  <View style={styles.bar}>
    <View style={styles.head}>
      <Txt v="title" numberOfLines={2} accessibilityRole="header" style={styles.title}>
        {title.trim() || t('Belge')}
      </Txt>
      <CloseButton />
    </View>
    <View style={styles.buttons}>
      {DOC_OUT.map(([choice, label]) => (
        <Button
          key={choice}
          title={t(label)}
          icon={ICONS[choice]}
          kind={choice === 'print' ? 'pri' : undefined}
          onPress={() => onOut(choice)}
        />
      ))}
      {children}
    </View>
  </View>
);

export const CloseButton = () => <Button title={t('Kapat')} icon="x" onPress={closeScreen} />;

const styles = StyleSheet.create({
  bar: {
    gap: S.sm,
    paddingHorizontal: S.md,
    paddingVertical: S.cy,
    backgroundColor: C.pan,
    borderBottomWidth: 1,
    borderColor: C.ln,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: S.sm },
  title: { flex: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: S.sm },
});
