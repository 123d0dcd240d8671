/** @jest-environment node */
import { samplePhoto } from '@/shared/report/sampleReport';
import { onPaper } from '@/shared/report/testing/onPaper';
import { buildFullHTML } from './document';
import type { NtClaimForm } from './records';

const claim = (lines: number, photos: number): NtClaimForm => ({
  claimNo: 'NT-001',
  claimDate: '2030-05-06',
  claimType: 'waitingTime',
  timeFrom: '08:00',
  timeTo: '12:30',
  endDate: 'yes',
  description: 'Kranstellfläche belegt.\nDie Kolonne musste warten.',
  contractorName: 'Emre Çağlayan',
  workers: Array.from({ length: lines }, (_, i) => ({ name: `Monteur ${i + 1}`, pos: 'fitter', hrs: 4.5, rate: 47.5 })),
  materials: [{ name: 'Autokran', qty: 1, price: 1200 }],
  photos: Array.from({ length: photos }, samplePhoto),
});

const about = {
  lang: 'de',
  context: { trades: { fitter: { de: 'Schlosser' } } },
  project: { client: 'Donaulogistik Grundbesitz GmbH & Co. KG', name: 'Halle 3', number: '2417' },
};

test('nothing that somebody wrote becomes markup', () => {
  const nasty = '"><img src=x onerror=alert(1)>';
  const html = buildFullHTML(
    { ...claim(1, 0), description: nasty, photos: [nasty], workers: [{ name: nasty, pos: nasty, hrs: 1, rate: 1 }] },
    { ...about, lang: nasty, project: { client: nasty, name: nasty, number: nasty } },
  );
  expect(html).not.toContain('<img src=x');
  expect(html).toContain('<title>Nachtrag NT-001 — &quot;');
});

test('an empty claim says so, and a language that it does not speak is German', () => {
  const html = buildFullHTML({ workers: [], materials: [], photos: [] }, { ...about, lang: 'fr' });
  expect(html).toContain('Keine Einträge');
  expect(html).toContain('<html lang="fr">');
});

onPaper('a claim on paper', print => {
  test.each([
    [1, 0, 1],
    [13, 0, 2],
    [17, 0, 2],
    [40, 8, 6],
  ])('%i lines and %i photos', async (lines, photos, most) => {
    const pages = await print(`claim-${lines}-${photos}`, buildFullHTML(claim(lines, photos), about));
    const text = pages.flatMap(page => page.lines.map(line => line.text)).join(' ');
    expect(text).toContain('NT-001');
    expect(pages.length).toBeLessThanOrEqual(most);
    // What is signed stands above the signatures.
    const signed = pages.find(page => page.lines.some(line => line.text.includes('Vorbereitet')));
    expect(signed?.lines.some(line => line.text.includes('Gesamter Nachtragsbetrag'))).toBe(true);
    // Nothing is cut at the edge of a sheet.
    for (const { height, lines: own } of pages) {
      expect(Math.max(...own.map(({ bottom }) => bottom))).toBeLessThan(height - 10);
      expect(Math.min(...own.map(({ top }) => top))).toBeGreaterThan(10);
    }
  });
});
