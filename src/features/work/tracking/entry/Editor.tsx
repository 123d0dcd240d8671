import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { StepFields } from './StepFields';
import { type EntryProps, useEntry } from './useEntry';

/** The same entry within a page, for the part as a whole. */
export function Editor({ onPart, ...props }: EntryProps) {
  const form = useEntry(props);
  const [error, setError] = useState('');
  const { n } = form.whole;

  async function save() {
    setError('');
    await form.send(true).catch(failure => setError(messageOf(failure)));
  }

  return (
    <View style={styles.editor}>
      <Row>
        <Button title={t('Satırı tamamla')} onPress={form.complete} />
        <Button title={t('Not / hata')} onPress={() => form.leave(onPart)} />
        <Button title={t('Parça sayfası')} onPress={() => form.leave(onPart)} />
      </Row>
      <TrText role="heading" style={WT.h2}>
        {t('İş adımları')}
      </TrText>
      {!props.chosenDay && form.date !== today() && (
        <TrText style={[WT.text, styles.error]}>
          {t('Girilen ilerleme {d} tarihine yazılır', { d: fmtD(form.date) })}
        </TrText>
      )}
      <StepFields form={form} />
      {!!error && (
        <TrText role="alert" style={[WT.text, styles.error]}>
          {error}
        </TrText>
      )}
      <Button kind="pri" title={n ? t('Kaydet ({n})', { n }) : t('Kaydet')} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({ editor: { gap: 12 }, error: { color: W.red } });
