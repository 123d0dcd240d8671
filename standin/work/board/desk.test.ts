import { api } from '@/core/server/client';
import type { DueCheck } from '@/features/quality/desk/records';
import { today } from '../../days';
import { standinInTest } from '../../inTests';
import { ncrs } from '../../ncr/ncrs';

const HALL = 7;

test('a check is due until it is made, and again once what it rejected is mended', async () => {
  const server = standinInTest();
  await server.signIn('ingrid');
  const due = async () => (await api<{ rows: DueCheck[] }>(`/api/awform.php?a=list&pid=${HALL}&v=pending`)).rows;
  const rows = await due();
  const [first] = rows.filter(({ check }) => check === 'shape');
  const { key, k, check } = first ?? {};
  const isFirst = (row: DueCheck) => row.key === key && row.k === k && row.check === check;
  const { qual } = await api<{ qual: object }>(`/api/overview.php?a=summary&pid=${HALL}`);
  expect(qual).toMatchObject({ pending: { shop: rows.length } });

  const items = { 0: 'ret', 1: 'ok', 2: 'ok', 3: 'ok', 4: 'ok' };
  const report = { key, k, check, items, ndt: {}, dft: [], note: '', date: today(), ok: true, photos: [] };
  const { ncr } = await api<{ ncr: { no: string } }>(`/api/awform.php?a=report_save&pid=${HALL}`, report);
  expect((await due()).filter(isFirst)).toEqual([]);
  Object.assign(ncrs(server.state, HALL).find(({ code }) => code === ncr.no) ?? {}, { status: 'closed' });
  expect((await due()).filter(isFirst)).toMatchObject([{ again: true }]);

  const rates = await api(`/api/awform.php?a=list&pid=${HALL}&v=rates`);
  expect(rates).toMatchObject({ pending: (await due()).length, shop: qual && (qual as { shop: object }).shop });
});
