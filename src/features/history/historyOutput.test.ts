import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../standin/inTests';
import { historyOutput } from './historyOutput';
import type { HistoryReply } from './records';

const reply: HistoryReply = {
  rows: [
    {
      id: 1,
      at: '2024-03-05 14:07:09',
      module: 'setup',
      entity: 'project',
      action: 'delete',
      summary: 'Yeni <cümle>',
      proj: 'A & B',
      before: Object.fromEntries(Array.from({ length: 12 }, (_, i) => [`f${i + 1}`, 'x '.repeat(40 + (i % 2))])),
      after: {},
    },
  ],
  more: true,
  f: { from: '2024-03-05', proj: '3' },
  projects: [[3, 'A & B']],
  modules: [],
  users: [],
};

test('the list names its filters, and of each row eight fields with their values cut short', async () => {
  const server = standinInTest('de');
  await server.signIn('selin');
  setLang('de');
  await loadWebDict(['hist.']);
  const { sub, meta, html } = historyOutput(reply);
  expect(sub).toBe('A & B');
  expect(meta).toEqual([
    ['Projekt', 'A & B'],
    ['Bereich', 'Alle Bereiche'],
    ['Person', 'Alle Personen'],
    ['Von – Bis', '05.03.2024 – …'],
    ['Suche', ''],
    ['Änderung', 'Die neuesten 1 Änderungen; es gibt ältere.'],
  ]);
  expect(html).toContain('<b>Gelöscht:</b> Yeni &lt;cümle&gt; <span class="mut">· A &amp; B</span>');
  expect(html).toContain(`f1: vorher ${'x '.repeat(40)}; nachher — · f2: vorher ${'x '.repeat(38)}x…; nachher —`);
  expect(html).toContain('f8: ');
  expect(html).not.toContain('f9: ');
});
