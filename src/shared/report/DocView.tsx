import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { WIconName } from '@/kit/WIcon';
import type { PrintChoice } from '@/shell/links/printHtml';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';
import { closeScreen } from './closeScreen';
import { DocFrame } from './DocFrame';
import { DOC_OUT, docDone, docNow, docOut } from './openReport';
import type { HtmlDoc } from './records';

const ICONS: Record<PrintChoice, WIconName> = { print: 'doc', share: 'send' };

/** A report on screen: to print, to share, or to go back and edit. */
export default function DocView() {
  const [doc] = useState(docNow);
  useEffect(() => () => void (doc && docDone(doc)), [doc]);

  if (!doc) {
    return (
      <Screen>
        <View style={styles.closed}>
          <Txt style={styles.message}>{t('Belge kapandı. Geri dönüp yeniden açın.')}</Txt>
          <CloseButton />
        </View>
      </Screen>
    );
  }
  return (
    <Screen scroll={false} pad={false} band={<Bar doc={doc} />}>
      <DocFrame html={doc.html} />
    </Screen>
  );
}

function Bar({ doc }: { doc: HtmlDoc }) {
  const { edit } = doc;

  function openEditor() {
    closeScreen();
    // The editor opens on the screen below, once that is back.
    setTimeout(() => edit?.onPress(), 500);
  }

  return (
    <View style={styles.bar}>
      <Txt v="title" numberOfLines={2} accessibilityRole="header">
        {doc.title || t('Belge')}
      </Txt>
      <View style={styles.buttons}>
        {DOC_OUT.map(([choice, label]) => (
          <Button
            key={choice}
            title={t(label)}
            icon={ICONS[choice]}
            kind={choice === 'print' ? 'pri' : undefined}
            onPress={() => docOut(doc, choice)}
          />
        ))}
        {edit && <Button title={edit.label || t('Düzenle')} icon="edit" onPress={openEditor} />}
        <CloseButton />
      </View>
    </View>
  );
}

const CloseButton = () => <Button title={t('Kapat')} icon="x" onPress={closeScreen} />;

const styles = StyleSheet.create({
  closed: { alignItems: 'center', gap: S.lg, paddingVertical: S.xxl },
  message: { textAlign: 'center' },
  bar: {
    gap: S.sm,
    paddingHorizontal: S.md,
    paddingVertical: S.cy,
    backgroundColor: C.pan,
    borderBottomWidth: 1,
    borderColor: C.ln,
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: S.sm },
});
