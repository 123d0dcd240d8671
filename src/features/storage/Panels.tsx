import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { ProgBar } from '@/kit/ProgBar';
import { CleanUp } from './CleanUp';
import { DrivePanel } from './DrivePanel';
import { googleDrive, oneDrive } from './drives';
import type { StorageDeeds } from './host';
import type { StorageRecord } from './records';
import { SizeList } from './SizeList';

/** Nearly full, in per cent. */
const ALARMING = 80;

export function Panels({ record, look, act }: StorageDeeds & { record: StorageRecord }) {
  const { used, quota_mb, files, db, sections, tables, big, err, gd, od } = record;
  const pct = toNumber(record.pct);
  const p = Math.round(pct);
  return (
    <>
      {!!err && <AlertBox>{err}</AlertBox>}
      {pct >= ALARMING && (
        <AlertBox title={t('Kota %{p} dolu.', { p })}>
          {t('Aşağıdaki temizlik adımlarına bakın ya da ekleri buluta (Google Drive) taşıyın.')}
        </AlertBox>
      )}
      <Panel
        title={`${used} / ${numberText(toNumber(quota_mb))} MB`}
        lead={t('Dosyalar {a} · veritabanı {b}', { a: files, b: db })}
      >
        <ProgBar pct={pct} behind={pct >= ALARMING} text={percentText(p)} />
        <SizeList
          rows={[
            ...sections.map(({ name, files, size }) => ({
              name: t(name),
              sub: `${t('Dosya')}: ${numberText(toNumber(files))}`,
              size,
            })),
            ...tables.map(({ name, size }) => ({ name: `${t('Veritabanı')}: ${name}`, size })),
          ]}
        />
      </Panel>
      <Panel title={t('En büyük dosyalar')}>
        <SizeList rows={big.map(({ path, date, size }) => ({ name: path, sub: date, size }))} />
      </Panel>
      <CleanUp {...{ record, look, act }} />
      <DrivePanel drive={googleDrive} state={gd} act={act} />
      <DrivePanel drive={oneDrive} state={od} act={act} />
    </>
  );
}
