import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { WhenRow } from '@/shared/forms/calendar/WhenRow';
import { chosenMoment, shownMoment } from '@/shared/forms/calendar/when';
import { Btn } from '@/ui/Btn';
import { Card } from '@/ui/Card';
import { Chip } from '@/ui/Chip';
import { Err } from '@/ui/Err';
import { Input } from '@/ui/Field';
import { Seg } from '@/ui/Seg';
import { Muted } from '@/ui/Txt';
import { S } from '@/ui/theme';
import { FAILURE_LABEL, FAILURE_TYPES } from '../../model/tables';
import type { ResultForm } from './resultForm';

type Props = {
  /** Of an audit the server works out the result. */
  isArea: boolean;
  form: ResultForm;
  edit: (change: Partial<ResultForm>) => void;
  today: string;
  error: string;
  disabled: boolean;
  onSave: () => Promise<void>;
};

/** What the inspector says of the whole, and the button that saves it. */
export function ResultCard({ isArea, form, edit, today, error, disabled, onSave }: Props) {
  const { result, failure_type, responsible, note } = form;
  const hasFailed = result === 'failed';
  return (
    <Card title={isArea ? undefined : t('Sonuç')}>
      {!isArea && (
        <Seg
          options={[
            ['passed', t('Geçti'), 'ok'],
            ['failed', t('Kaldı'), 'red'],
          ]}
          value={result}
          onChange={choice => edit({ result: choice, chosenBy: 'user' })}
        />
      )}
      {!isArea && hasFailed && (
        <>
          <Muted>{t('Hata türü')}</Muted>
          <View style={styles.chips}>
            {FAILURE_TYPES.map(type => (
              <Chip
                key={type}
                tone="red"
                label={t(FAILURE_LABEL[type])}
                on={failure_type === type}
                onPress={() => edit({ failure_type: type })}
              />
            ))}
          </View>
          <Input
            label={t('Sorumlu')}
            placeholder={t('İşçi / ekip / firma')}
            value={responsible}
            onChangeText={text => edit({ responsible: text })}
          />
        </>
      )}
      <WhenRow
        label={t('Denetim ne zaman yapıldı?')}
        hint={t('Sonradan giriliyor — denetim bu tarihe yazılır, giriş anı ayrıca saklanır.')}
        base={today}
        value={shownMoment(form)}
        onChange={when => edit(chosenMoment(when))}
      />
      <Input
        multiline
        label={isArea ? t('Genel not (isteğe bağlı)') : t('Bulgu / not')}
        placeholder={isArea ? t('Genel değerlendirme') : hasFailed ? t('Ne bulundu, nerede?') : t('İsteğe bağlı')}
        value={note}
        onChangeText={text => edit({ note: text })}
      />
      <Err text={error} />
      <Btn block kind="primary" icon="check" title={t('Denetimi kaydet')} disabled={disabled} onPress={onSave} />
    </Card>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: S.sm } });
