import type { CloudDrive, StorageRecord } from '@/features/storage/records';
import { today, workday } from '../days';
import { store } from '../store';
import { date } from '../words';

/** Sizes are in megabytes. */
type Disk = {
  quota: number;
  sections: { name: string; files: number; mb: number }[];
  tables: { name: string; mb: number }[];
  big: { path: string; date: string; mb: number }[];
  /** What was taken off the web lies there. */
  quarantine: number;
  gd: CloudDrive;
  od: CloudDrive;
};

/** What lies on the server's disk, and its cloud drives: one is connected, for the other nothing is prepared. */
export const disk = store(
  (): Disk => ({
    quota: 10_000,
    sections: [
      { name: 'Saha fotoğrafları', files: 9412, mb: 5210 },
      { name: 'Toplantı / denetim ekleri', files: 1320, mb: 1480 },
      { name: 'Proje otomatik yedekleri', files: 214, mb: 730 },
      { name: 'Gece veritabanı yedekleri', files: 14, mb: 392 },
      { name: 'Raporlar', files: 87, mb: 64 },
      { name: 'Kamera kayıtları', files: 12, mb: 41 },
    ],
    tables: [
      { name: 'progress_log', mb: 96 },
      { name: 'change_log', mb: 58 },
    ],
    big: [
      { path: 'uploads/2417/saha/vinc-kurulumu.mp4', date: workday(today(), -9), mb: 212 },
      { path: 'backup/db-gece.sql.gz', date: workday(today(), -1), mb: 31 },
    ],
    quarantine: 18,
    gd: {
      ready: true,
      account: 'platform.tavik@example.com',
      usage: '4,1 / 15 GB',
      in_cloud: 3160,
      pending: 37,
      client_id: '4711-tavik.apps.googleusercontent.com',
      has_secret: true,
      redirect: 'https://tavik.example/storage.php?drive=gd',
    },
    od: { client_id: '', has_secret: false, redirect: 'https://tavik.example/storage.php?drive=od', tenant: 'common' },
  }),
);

const sumOf = (all: { mb: number }[]) => all.reduce((sum, { mb }) => sum + mb, 0);

const sizeText = (mb: number) => (mb < 1000 ? `${mb} MB` : `${(mb / 1000).toFixed(1).replace('.', ',')} GB`);

const sized = <T extends { mb: number }>(all: T[]) => all.map(({ mb, ...each }) => ({ ...each, size: sizeText(mb) }));

export function recordOf({ quota, sections, tables, big, quarantine, gd, od }: Disk, lang?: string): StorageRecord {
  const files = sumOf(sections) + quarantine;
  const used = files + sumOf(tables);
  return {
    pct: Math.round((used / quota) * 1000) / 10,
    used: sizeText(used),
    quota_mb: quota,
    files: sizeText(files),
    db: sizeText(sumOf(tables)),
    sections: sized(sections),
    tables: sized(tables),
    big: sized(big).map(file => ({ ...file, date: date(lang, file.date) })),
    quarantine: quarantine > 0,
    gd,
    od,
  };
}
