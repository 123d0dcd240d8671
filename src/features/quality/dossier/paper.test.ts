/** @jest-environment node */
import { readFile } from 'node:fs/promises';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { dossierDoc } from '../../../../standin/quality/dossier/document';
import { createStandin } from '../../../../standin/server';
import { inlineDossierPhotos } from './photos';

const { state } = createStandin();
const cover = { rev: '1', docno: 'QD-2417-01', prep: 'Ingrid Löwenstein', appr: 'Markus Brandstätter', secs: [] };

async function photo() {
  return { mime: 'image/webp', bytes: await readFile('standin/photoBrowser/pictures/seam.webp') };
}

onPaper('on paper', print => {
  test.each(['de', 'tr', 'en'])('the dossier of the hall fills its pages: %s', async lang => {
    const doc = await dossierDoc(state, 7, { ...cover, lang });
    const { html, missing } = await inlineDossierPhotos(doc.html, 7, photo);
    expect(missing).toBe(0);
    const pages = await print(`dossier-${lang}`, { ...doc, html });
    expect(pages.flatMap(({ photos }) => photos).length).toBeGreaterThanOrEqual(60);
    expect(paperFaults(pages, [])).toEqual([]);
  });
});
