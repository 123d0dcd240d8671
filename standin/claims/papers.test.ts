/** @jest-environment node */
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';
import { changeOrders } from './changeOrders';
import { notices } from './notices';

onPaper('what the client gets', print => {
  test.each([1, 40, 110])(
    '%i sentences fill the pages of a letter, a change order, the lists and the diary',
    async n => {
      const server = standinInTest('de');
      await server.signIn('markus');
      const text = 'Kranstellfläche seit dem Morgen belegt, die Montagekolonne wartet. '.repeat(n);
      const [notice] = notices(server.state, HALL).filter(({ no }) => no === 'BA-04');
      const [order] = changeOrders(server.state, HALL).filter(({ id }) => id === 4);
      Object.assign(notice ?? {}, { doc_lang: 'de', letter_desc: text });
      Object.assign(order?.sheet ?? {}, { lang: 'de', text_de: text });
      Object.assign(order ?? {}, { title: text });

      const faults: string[] = [];
      for (const of of ['letter-4', 'nt-4', 'h-pdf', 'nt-pdf', 'diary']) {
        const path = of === 'diary' ? `/diary.php?pid=${HALL}` : `/api/claims.php?a=paper&pid=${HALL}&of=${of}`;
        const page = await (await fetch(path)).text();
        const [, model = ''] = /var o = ({.*?}); document\.open/s.exec(page) ?? [];
        const pages = await print(`client-${of}-${n}`, JSON.parse(model));
        faults.push(...paperFaults(pages, []).map(fault => `${of}: ${fault}`));
      }
      expect(faults).toEqual([]);
    },
  );
});
