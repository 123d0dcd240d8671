/** @jest-environment node */
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { samplePhoto } from '@/shared/report/sampleReport';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../standin/inTests';
import { NO_FILTER } from '../model/filter';
import { ncrPhotoPath } from '../model/photoPath';
import type { NcrRecord } from '../records';
import { ncrListReport } from './listReport';
import { ncrReport } from './ncrReport';
import { PROJECTS, sampleItems, sampleNcr } from './sampleNcr';

beforeAll(async () => {
  const server = standinInTest();
  for (const account of server.state.users) account.lang = 'de';
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['ncr.', 'in.', 'common.']);
});

/** All but every tenth. */
function photosOf({ photo_list, multi }: NcrRecord) {
  const paths = [
    ...photo_list.map(ncrPhotoPath),
    ...(multi?.parts ?? []).flatMap(part => part.photos.map(({ url }) => url)),
  ];
  return new Map(paths.filter((_, i) => i % 10 !== 9).map((path, i) => [path, samplePhoto(i % 4 === 3)]));
}

const SIGN = 'Erstellt von';

onPaper('on paper', print => {
  test.each([
    [0, 0, false],
    [0, 1, false],
    [0, 60, false],
    [1, 60, false],
    [12, 60, true],
    [45, 60, false],
    [200, 0, false],
  ])('a record of %i parts and %i photos', async (parts, photos, isLong) => {
    const record = sampleNcr(parts, photos, isLong);
    const pages = await print(`ncr-${parts}-${photos}`, ncrReport(record, PROJECTS, photosOf(record)));
    expect(paperFaults(pages, ['#', 'Teil', SIGN])).toEqual([]);
  });

  test.each([0, 3, 60, 300])('a list of %i', async length => {
    const view = { list: PROJECTS, pid: 0, area: '' } as const;
    const pages = await print(`ncr-list-${length}`, ncrListReport(view, NO_FILTER, sampleItems(length)));
    expect(paperFaults(pages, ['NCR', 'Kosten', SIGN])).toEqual([]);
  });
});
