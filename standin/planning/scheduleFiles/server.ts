import { readFile } from 'node:fs/promises';
import { extname } from 'node:path';
import type { Context } from 'hono';
import type { PlanFile, PlanFileList, PlanFilesReply } from '@/features/planning/scheduleFiles/records';
import { stamp, today, workday } from '../../days';
import { pagesOf } from '../../menus';
import { tell } from '../../notifications/deeds';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import { HALL } from '../../sample/projects';
import { addRoom } from '../../setup/record';
import { steelToEdit } from '../../steel/request';
import { rightsOf } from '../../steel/rights';
import { nextId, store } from '../../store';
import { textIn } from '../../texts/serverTexts';
import { fileReply } from '../../uploads';

type Stored = PlanFile & { bytes: () => Promise<Uint8Array<ArrayBuffer>> };

const example = (path: string) => ({ bytes: async () => new Uint8Array(await readFile(path)) });

const PDF = example('src/shared/files/fixtures/customer.pdf');
const XLSX = example('src/shared/files/fixtures/customer.xlsx');

type Sample = [name: string, version: string, kb: number, note: string, by: string, daysAgo: number];

const SAMPLE: Sample[] = [
  ['Terminplan Halle 3, Montage Achse 9–16.pdf', '3', 1840, 'Dachdecker eine Woche später', 'Markus Brandstätter', 4],
  ['Terminplan Halle 3, Montage Achse 9–16.xlsx', '3', 212, '', 'Markus Brandstätter', 4],
  ['Terminplan Halle 3 nach Baubesprechung.pdf', '2', 1790, 'Mit Kranstellplan', 'Markus Brandstätter', 31],
  ['Terminplan Halle 3.pdf', '1', 960, '', 'Selin Aydın', 98],
];

/** The newest first. */
export const planFiles = store((_, pid: number) =>
  (pid === HALL ? SAMPLE : []).map(([name, version, kb, note, created_by, daysAgo], i): Stored => {
    const created_at = `${workday(today(), -daysAgo)} 10:2${i}`;
    const file = { id: SAMPLE.length - i, name, version, note, created_by, created_at, size: kb * 1024 };
    return { ...file, ...(name.endsWith('.pdf') ? PDF : XLSX) };
  }),
);

addRoom({ done: { schedule: (state, pid) => planFiles(state, pid).length > 0 } });

const filesIn = (c: Context<Env>) => planFiles(c.var.state, projectId(c) || refuse('Proje bulunamadı', 404));

const shown = (c: Context<Env>): PlanFilesReply => ({ files: filesIn(c).map(({ bytes, ...file }) => file) });

function list(c: Context<Env>): PlanFileList {
  const { state, user } = c.var;
  const pid = projectId(c);
  return {
    ...shown(c),
    can: rightsOf(state, user, pid).plan === true,
    can_setup: pagesOf(user, pid).includes('setup'),
    dates: state.steel(pid).dates,
  };
}

async function file(c: Context<Env>) {
  const { name, bytes } = filesIn(c).find(({ id }) => id === Number(c.req.query('id'))) ?? refuse('Bulunamadı.', 404);
  return fileReply(c, name, await bytes());
}

const TYPES = ['.pdf', '.xlsx', '.xlsm', '.xls', '.csv'];

/** One more than there are, or the next that is free: some may have been deleted. */
const nextVersion = (taken: string[], next = new Set(taken).size + 1): string =>
  taken.includes(`${next}`) ? nextVersion(taken, next + 1) : `${next}`;

async function upload(c: Context<Env>) {
  steelToEdit(c, 'plan');
  const { state, user } = c.var;
  const files = filesIn(c);
  const form = await c.req.formData();
  const sent = form.get('file') as File | null;
  if (!sent) return refuse(textIn(user.lang, 'zp.err.nofile'));
  if (sent.size > 25 * 1024 ** 2) refuse(textIn(user.lang, 'zp.err.big'));
  if (!TYPES.includes(extname(sent.name).toLowerCase())) refuse(textIn(user.lang, 'zp.err.type'));
  const bytes = new Uint8Array(await sent.arrayBuffer());
  const version = String(form.get('version') ?? '').trim() || nextVersion(files.map(each => each.version));
  const note = String(form.get('note') ?? '');
  files.unshift({
    id: nextId(files),
    name: sent.name,
    version,
    note,
    created_by: user.name,
    created_at: stamp(),
    size: bytes.length,
    bytes: async () => bytes,
  });
  const pid = projectId(c);
  tell(state, {
    by: user.name,
    posts: ['pm', 'shop', 'site', 'sa'],
    type: 'other',
    title: ['Yeni zaman planı', 'Neuer Terminplan', 'New schedule'],
    body: [version, note || sent.name].join(' · '),
    pid,
    route: `/schedule.php?pid=${pid}`,
  });
  return shown(c);
}

async function remove(c: Context<Env>) {
  steelToEdit(c, 'plan');
  const files = filesIn(c);
  const { id } = await c.req.json();
  const place = files.findIndex(each => each.id === id);
  if (place >= 0) files.splice(place, 1);
  return shown(c);
}

/** The files of a project's time schedule. */
export const pages: Pages = { '/api/planfiles.php': { list, file, upload, delete: remove } };
