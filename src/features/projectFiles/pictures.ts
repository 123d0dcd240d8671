import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/files?pid=7';

async function choose(page: Page, ...files: { name: string; mimeType: string; buffer: Buffer }[]) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: called('Dosya seç') }).click();
  await (await chooser).setFiles(files);
}

const plan = (name: string, size: number) => ({ name, mimeType: 'application/pdf', buffer: Buffer.alloc(size) });

export const pictures: Picture[] = [
  { name: 'files', path },
  { name: 'files-empty', path: '/files?pid=12' },
  { name: 'files-readonly', path, user: 'emre' },
  { name: 'files-too-large', path, steps: page => choose(page, plan('Übersichtsplan.pdf', 16_000_000)) },
  {
    name: 'files-sending',
    path,
    steps: async page => {
      await page.request.post('/_standin/fault', {
        data: { path: '/api.php?action=project_file_save', fault: 'slow' },
      });
      await choose(page, plan('Detailplan Treppenturm Nord, Podest 3.pdf', 2000), plan('Detail 2.pdf', 2000));
      await page.waitForTimeout(500);
    },
  },
  {
    name: 'files-delete',
    path,
    steps: page =>
      page
        .getByRole('button', { name: called('common.delete') })
        .first()
        .click(),
  },
  {
    name: 'files-failed',
    path,
    steps: async page => {
      await page.request.post('/_standin/fault', {
        data: { path: '/api.php?action=get_project_files', fault: 'broken' },
      });
      await page.reload();
    },
  },
];
