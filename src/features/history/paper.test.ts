/** @jest-environment node */

import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../standin/inTests';
import { historyOutput } from './historyOutput';
import { readHistory } from './records';

onPaper('on paper', print => {
  test.each([1, 24, 150, 1000])('%i changes fill their pages', async count => {
    const server = standinInTest('de');
    await server.signIn('selin');
    setLang('de');
    await loadWebDict(['hist.']);
    const reply = readHistory(await api('/history.php?json=1&n=1000'));
    const rows = Array.from({ length: count }, (_, i) => reply.rows[i % reply.rows.length] as (typeof reply.rows)[0]);
    const pages = await print(`history-${count}`, historyOutput({ ...reply, rows }));
    expect(paperFaults(pages, ['Zeit'])).toEqual([]);
  });
});
