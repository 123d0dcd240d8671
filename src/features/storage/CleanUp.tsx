import { confirm } from '@/core/dialogs';
import { mergeAs } from '@/core/mergeAs';
import { numParse } from '@/core/numbers';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { StorageDeeds } from './host';
import type { StorageRecord } from './records';

const quotaOf = ({ quota_mb }: StorageRecord) => ({ quota: String(quota_mb ?? '') });

/** What makes room, and how much of it there is. */
export function CleanUp({ record, look, act }: StorageDeeds & { record: StorageRecord }) {
  const { values, newer, isDirty, edit, drop, saveOver } = useDraft('storage quota', quotaOf(record));

  const clean = (name: string, title: string, question: string) => (
    <Button
      title={title}
      onPress={async () => {
        if (await confirm(title, question, t('Tamam'), true)) await act(name);
      }}
    />
  );

  const saveQuota = () =>
    saveOver({
      look,
      read: quotaOf,
      merge: { quota: mergeAs(numParse) },
      send: ({ quota }) => act('set_quota', { quota_mb: numParse(quota) || '' }),
    });

  return (
    <Panel flush title={t('Güvenli temizlik')} lead={t('Her işlem onay ister; canlı proje verisine dokunmaz.')}>
      <Sec>
        <Row>
          {clean(
            'clean_backups',
            t('Eski otomatik proje yedeklerini sil'),
            t(
              '30 günden eski otomatik proje yedekleri silinsin mi? (Her projeden son 3 yedek kalır, gece veritabanı yedekleri etkilenmez.)',
            ),
          )}
          {!!record.quarantine &&
            clean(
              'clean_quarantine',
              t('Karantina klasörünü sil'),
              t("Karantinadaki dosyalar (2026-10-09'da web'den kaldırılan zip vb.) kalıcı silinsin mi?"),
            )}
        </Row>
      </Sec>
      <Sec>
        <TrText style={WT.note}>
          {t('Süresi dolan toplantı ekleri (1 gün / görev bitince +30 gün) her 5 dakikada otomatik silinir.')}
        </TrText>
      </Sec>
      <Sec>
        <Row style={{ alignItems: 'flex-end' }}>
          <TextField
            label={t('Kota (MB)')}
            keyboardType="number-pad"
            value={values.quota}
            onChangeText={quota => edit({ quota })}
            style={{ width: 140 }}
          />
          <Button title={t('Kaydet')} disabled={!isDirty} onPress={saveQuota} />
        </Row>
        <NewerNote text={newer.quota} onDrop={() => drop()} />
      </Sec>
      <Sec last>
        <Row>
          <Button
            icon="clip"
            title={t('Tüm ekleri ZIP olarak indir')}
            onPress={() => openSite('/storage.php?export=1')}
          />
        </Row>
      </Sec>
    </Panel>
  );
}
