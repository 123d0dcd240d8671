import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import { S } from '@/ui/theme';
import { closeScreen } from './closeScreen';
import { CloseButton, DocBar } from './DocBar';
import { DocFrame } from './DocFrame';
import { docDone, docNow, docOut } from './openReport';
import type { HtmlDoc } from './records';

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
    <DocBar title={doc.title} onOut={choice => docOut(doc, choice)}>
      {edit && <Button title={edit.label || t('Düzenle')} icon="edit" onPress={openEditor} />}
    </DocBar>
  );
}

const styles = StyleSheet.create({
  closed: { alignItems: 'center', gap: S.lg, paddingVertical: S.xxl },
  message: { textAlign: 'center' },
});
