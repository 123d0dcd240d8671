import type { Context } from 'hono';
import { html } from 'hono/html';
import { stamp } from '../days';
import { page } from '../pages';
import { type Env, type Pages, refuse } from '../protocol';
import { roleOf } from '../users/roles';
import { say, type Words } from '../words';
import { disk, recordOf } from './disk';

const NAMES = { gd: 'Google Drive', od: 'OneDrive' };

/** What an action did, or in `err` what keeps it from being done. */
type Outcome = { msg: Words } | { err: Words };

const SAVED: Outcome = { msg: ['Kaydedildi.', 'Gespeichert.', 'Saved.'] };

type Asked = { act: string; quota_mb?: unknown; client_id?: string; client_secret?: string; tenant?: string };

function change(all: ReturnType<typeof disk>, { act, quota_mb, client_id, client_secret, tenant }: Asked): Outcome {
  const { gd } = all;
  switch (act) {
    case 'clean_backups': {
      const backups = all.sections.find(({ name }) => name === 'Proje otomatik yedekleri');
      Object.assign(backups ?? {}, { files: 9, mb: 120 });
      return { msg: ['Eski yedekler silindi.', 'Alte Sicherungen gelöscht.', 'Old backups deleted.'] };
    }
    case 'clean_quarantine':
      all.quarantine = 0;
      return { msg: ['Karantina boşaltıldı.', 'Quarantäne geleert.', 'Quarantine emptied.'] };
    case 'set_quota':
      if (!(Number(quota_mb) >= 100)) {
        return { err: ['Kota en az 100 MB olmalı.', 'Mindestens 100 MB.', 'At least 100 MB.'] };
      }
      all.quota = Number(quota_mb);
      return SAVED;
    case 'cloud_sync': {
      const moved = Number(gd.pending);
      Object.assign(gd, { in_cloud: Number(gd.in_cloud) + moved, pending: 0 });
      return { msg: [`${moved} dosya taşındı.`, `${moved} Dateien verschoben.`, `${moved} files moved.`] };
    }
  }
  const [, key, deed] = /^(gd|od)_(save|test|disconnect)$/.exec(act) ?? refuse('Bilinmeyen işlem.');
  const drive = all[key as 'gd' | 'od'];
  if (deed === 'test') return { msg: ['Test dosyası yüklendi.', 'Testdatei hochgeladen.', 'Test file uploaded.'] };
  if (deed === 'disconnect') {
    drive.ready = false;
    return { msg: ['Bağlantı kaldırıldı.', 'Verbindung getrennt.', 'Disconnected.'] };
  }
  // Without a new secret the old one stays.
  Object.assign(drive, { client_id, has_secret: drive.has_secret || !!client_secret, ...(tenant && { tenant }) });
  return SAVED;
}

/** Where the consent to a drive is given. There is no provider here who would ask for it: a press is enough. */
async function consent(c: Context<Env>) {
  const all = disk(c.var.state);
  const chosen = c.req.method === 'POST' && (await c.req.parseBody()).connect;
  if (chosen === 'gd' || chosen === 'od') {
    Object.assign(all[chosen], { ready: true, account: 'platform.tavik@example.com', connected_at: stamp() });
    return page(c, 'storage_done');
  }
  const due = (['gd', 'od'] as const).filter(key => !all[key].ready && all[key].client_id && all[key].has_secret);
  const buttons = due.map(key => html`<button name="connect" value="${key}">${NAMES[key]}</button>`);
  return page(c, 'storage', html`<form method="post">${buttons}</form>`);
}

/** A ZIP archive with nothing in it. */
const NO_FILES = new Uint8Array([0x50, 0x4b, 5, 6, ...Array(18).fill(0)]);

async function storage(c: Context<Env>) {
  const { state, user } = c.var;
  if (roleOf(user) !== 'admin') refuse('Bu işlem için yetkiniz yok.', 403);
  if (c.req.query('export')) {
    const headers = {
      'Content-Type': 'application/zip',
      'Content-Disposition': 'attachment; filename="tavik-ekler.zip"',
    };
    return c.body(NO_FILES, 200, headers);
  }
  if (!c.req.query('json')) return consent(c);
  const all = disk(state);
  if (c.req.method === 'GET') return recordOf(all, user.lang);
  const outcome = change(all, await c.req.json());
  const told = Object.entries(outcome).map(([field, words]) => [field, say(user.lang, words)]);
  return { ...recordOf(all, user.lang), ...Object.fromEntries(told) };
}

export const pages: Pages = { '/storage.php': storage };
