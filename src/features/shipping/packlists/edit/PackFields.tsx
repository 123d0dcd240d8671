import { StyleSheet, View } from 'react-native';
import { dayDate } from '@/core/dates';
import { t } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { pkStatus } from '@/steel/packing';
import { chainOf } from '../steps';
import type { PackForm } from './form';

type Name = Exclude<keyof PackForm, 'typed'>;

/** What is said of a list as a whole: its number, its way and who takes it. */
export function PackFields({ form, kind }: { form: Draft<PackForm>; kind: string }) {
  const { values, edit } = form;
  const note = newerNotes(form);
  const isCoating = kind === 'kaplama';

  const text = (name: Name, label: string, maxLength: number, placeholder?: string) => (
    <DraftText {...{ label, maxLength, placeholder, name }} draft={form} />
  );
  const date = (name: Name, label: string) => (
    <>
      <DateField clear label={label} value={values[name]} onChange={value => edit({ [name]: value })} />
      {note(name, dayDate)}
    </>
  );

  return (
    <>
      {text('no', t('Paket No *'), 40, 'PL-001')}
      {text('name', t('Açıklama'), 200, t('ör. 1. sevkiyat — ana taşıyıcı'))}
      <Row>
        <View style={styles.half}>{date('ship_date', t('Sevk Tarihi'))}</View>
        <View style={styles.half}>{text('truck', t('Araç / Plaka'), 80)}</View>
      </Row>
      <Select
        label={t('Durum')}
        options={chainOf({ kind }).map(status => [status, pkStatus(status)] as const)}
        value={values.status}
        onChange={status => edit({ status })}
      />
      {note('status', pkStatus)}
      {text('firm', isCoating ? t('Kaplama Firması') : t('Nakliyeci'), 160, t('boyacı / galvaniz firması'))}
      {isCoating &&
        text(
          'spec',
          t('Şartname / RAL'),
          160,
          t('ör. RAL 7016, 2 kat, 120 µm DFT — ya da sıcak daldırma galvaniz EN ISO 1461'),
        )}
      {isCoating && date('return_date', t('Dönüş Tarihi'))}
    </>
  );
}

const styles = StyleSheet.create({ half: { ...half, gap: 8 } });
