import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { LoadingUnit } from '../../records';
import type { Mark } from './form';

type Props = { unit: LoadingUnit; mark: Mark; onMark: (key: string, change: Partial<Mark>) => void };

/** Whether a unit has arrived, and what is wrong with it if not. */
export const UnitMark = memo(function UnitMark({ unit: { key, label, name, kg }, mark, onMark }: Props) {
  const change = (change: Partial<Mark>) => onMark(key, change);
  const isMissing = mark.status === 'missing';
  return (
    <View style={styles.unit}>
      <TrText style={WT.text}>
        <TrText style={WT.bodyB}>{label}</TrText>
        {!!name && ` · ${name}`} <TrText style={WT.cap}>· {numberText(toNumber(kg))} kg</TrText>
      </TrText>
      <SegTabs
        full
        options={[
          ['ok', t('Geldi')],
          ['missing', t('Eksik')],
          ['damaged', t('Hasarlı')],
        ]}
        value={mark.status}
        onChange={status => change({ status })}
      />
      {mark.status !== 'ok' && (
        <Row>
          <TextField
            label={isMissing ? t('Kaç adet eksik? (isteğe bağlı)') : t('Kaç adet hasarlı? (isteğe bağlı)')}
            keyboardType="decimal-pad"
            maxLength={8}
            value={mark.qty}
            onChangeText={text => change({ qty: text.replace(/[^\d.,]/g, '') })}
            style={half}
          />
          <TextField
            label={t('Ne oldu? (isteğe bağlı)')}
            placeholder={isMissing ? t('ör. kolon ayağı plakası yok') : t('ör. boya çizik, flanş eğik')}
            maxLength={300}
            value={mark.note}
            onChangeText={note => change({ note })}
            style={half}
          />
        </Row>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  unit: { gap: 6, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
