import { loadWebDict } from '@/core/server/webDict';
import { ncrPhotoPath } from '@/features/ncr/model/photoPath';
import { sampleList, sampleNcr } from '@/features/ncr/report/sampleNcr';
import { standinInTest } from '../../../standin/inTests';
import { ncrOneReport } from './ncrOneReport';

test('the older report has no parts, always its history, and embeds pictures only', async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  await loadWebDict(['ncr.', 'in.', 'common.']);
  const record = sampleNcr(2, 4);
  const [first = '', second = ''] = record.photo_list.map(ncrPhotoPath);
  const photos = new Map([
    [first, 'data:image/png;base64,iVBORw0KGgo='],
    [second, 'data:image/svg+xml;base64,PHN2Zz4='],
  ]);
  const { html } = ncrOneReport(record, sampleList, photos);
  expect([...html.matchAll(/<h2>(.*?)<\/h2>/g)].map(([, title]) => title).join('|')).toBe(
    'Befund|Prüfung D-12|Bewertung und Maßnahmen|Ausgeführte Nacharbeit|Fotos|Verlauf',
  );
  expect(html.match(/<img [^>]*>/g)).toEqual(['<img src="data:image/png;base64,iVBORw0KGgo=" alt="">']);
});
