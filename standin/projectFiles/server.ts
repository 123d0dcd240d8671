import { readFile } from 'node:fs/promises';
import type { Context } from 'hono';
import type { FileContent, FileList, FileUpload, ProjectFile } from '@/features/projectFiles/records';
import { addDays, stamp, today } from '../days';
import { isOver } from '../projects/over';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { HALL } from '../sample/projects';
import { nextId, store } from '../store';
import { typeOf } from '../uploads';
import { mayWrite } from '../users/rights';

type Stored = ProjectFile & { content: () => Promise<string> };

type Sample = [name: string, kind: string, kb: number, note: string, by: string, days: number];

/** `days` counts back from today. */
const SAMPLE: Sample[] = [
  ['Montageplan Achse 9–12, Index C.pdf', 'cizim', 6840, 'Gilt ab sofort, Index B einziehen', 'Markus Brandstätter', 1],
  ['Protokoll Begehung Bauherr.pdf', 'rapor', 412, '', 'Emre Çağlayan', 3],
  ['Kran Aufstellfläche.webp', 'foto', 13, 'Schwerlastplatten liegen', 'Emre Çağlayan', 4],
  ['Stückliste Treppentürme.xlsx', 'liste', 96, 'Stand der letzten Revision', 'Jonas Reuter', 9],
  ['Ankraj planı – aks 1–4 revize.pdf', 'cizim', 3120, 'Ölçüler şantiyede alındı', 'Emre Çağlayan', 12],
  ['Schweißanweisungen WPS 012–019.pdf', 'wps', 1210, '', 'Ingrid Löwenstein', 20],
  ['Bestellung HEB 300 ST-418.pdf', 'sozlesme', 248, 'Lieferung in zwei Teilen', 'Okan Şimşek', 26],
  ['Baustellenordnung Donaulogistik Grundbesitz GmbH & Co. KG.pdf', 'diger', 890, '', 'Markus Brandstätter', 61],
  [
    'Statische Berechnung Halle 3, geprüft.pdf',
    'cizim',
    14_950,
    'Prüfbericht auf Seite 212',
    'Markus Brandstätter',
    140,
  ],
  ['Werkvertrag 2417, unterschrieben.pdf', 'sozlesme', 5310, '', 'Selin Aydın', 188],
];

/** What stands behind the names of the sample. */
const EXAMPLES: Record<string, string> = {
  pdf: 'src/shared/files/fixtures/customer.pdf',
  xlsx: 'src/shared/files/fixtures/customer.xlsx',
  webp: 'standin/photoBrowser/pictures/hoist.webp',
};

const stored = ([name, kind, kb, note, uploaded_by, days]: Sample, place: number): Stored => {
  const path = EXAMPLES[name.split('.').at(-1) ?? ''] ?? '';
  return {
    id: SAMPLE.length - place,
    name,
    kind,
    size_bytes: kb * 1024,
    note,
    uploaded_by,
    created_at: `${addDays(today(), -days)} 09:${10 + place}:00`,
    content: () => readFile(path, 'base64'),
  };
};

/** The newest first. */
export const documents = store((_, pid: number) => (pid === HALL ? SAMPLE.map(stored) : []));

const filesIn = (c: Context<Env>) => documents(c.var.state, projectId(c) || refuse('Proje bulunamadı', 404));

function filesToChange(c: Context<Env>) {
  const { state, user } = c.var;
  if (!mayWrite(user, 'files') || isOver(state, projectId(c))) refuse('Bu işlem için yetkiniz yok.', 403);
  return filesIn(c);
}

/** The documents of a project. */
export const pages: Pages = {
  '/api.php': {
    get_project_files: (c): FileList => ({ items: filesIn(c).map(({ content, ...file }) => file) }),
    async get_project_file(c): Promise<FileContent> {
      const { id } = await c.req.json();
      const { name, content } = filesIn(c).find(file => file.id === id) ?? refuse('Bulunamadı.', 404);
      return { file: { name, mime: typeOf(name), content_b64: await content() } };
    },
    async project_file_save(c) {
      const files = filesToChange(c);
      const { file } = (await c.req.json()) as { file: FileUpload };
      const { content_b64, mime: _, ...record } = file;
      const id = nextId(files);
      const entry = { ...record, id, uploaded_by: c.var.user.name, created_at: `${stamp()}:00` };
      files.unshift({ ...entry, content: async () => content_b64 });
      return { id };
    },
    async project_file_delete(c) {
      const files = filesToChange(c);
      const { ids } = (await c.req.json()) as { ids: number[] };
      files.splice(0, files.length, ...files.filter(({ id }) => !ids.includes(id)));
      return { ok: true };
    },
  },
};
