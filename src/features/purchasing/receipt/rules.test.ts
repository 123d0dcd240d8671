import { type Lang, setLang } from '@/core/texts';
import type { Attachment } from '@/shared/forms/attachments';
import {
  incomingBody,
  incomingDraft,
  incomingRecount,
  incomingRemaining,
  incomingUnchanged,
  incomingUploads,
  incomingValidate,
  isBooked,
} from './draft';
import { certificateName } from './files';
import { incomingArea, incomingLog, incomingOrders, incomingRole, incomingScope, incomingStatus } from './orders';
import type { IncomingLine, IncomingOrder } from './records';
import { incomingUnit } from './units';

const TODAY = '2030-05-07';

const line = (change: Partial<IncomingLine> = {}): IncomingLine => ({
  id: 1,
  no: 'BA-1',
  title: 'Blech',
  qty: 12,
  got: 4.5,
  status: 'ordered',
  can: true,
  ...change,
});

const order = (...lines: Partial<IncomingLine>[]): IncomingOrder => ({
  key: 'B-1',
  st: 'siparis',
  lines: lines.map((change, i) => line({ id: i + 1, ...change })),
});

beforeEach(() => setLang('de'));

test.each([
  [7, 0, 'pid=7'],
  ['7', '3', 'serial=3'],
  [undefined, undefined, 'pid=0'],
])('project %p and series %p are asked for as %s', (pid, serial, scope) => {
  expect(incomingScope(pid, serial)).toBe(scope);
});

test.each([
  ['both', '', 'shop', ['shop']],
  ['both', 'site', 'site', ['site', 'other']],
  ['shop', 'site', 'shop', ['shop', 'other']],
  ['site', 'shop', 'site', ['site', 'other']],
] as const)('who receives at "%s" and chose "%s" sees the orders of "%s"', (own, chosen, area, shown) => {
  const orders = (['shop', 'site', 'other'] as const).map(dest => ({ ...order(), dest }));
  expect(incomingArea({ area: own }, chosen)).toBe(area);
  expect(incomingOrders({ area: own, orders }, area).map(({ dest }) => dest)).toEqual(shown);
});

test.each<[Partial<IncomingOrder>, string]>([
  [{ st: 'teslim', service: true, short: true }, 'svc_done'],
  [{ st: 'teslim', short: true }, 'short'],
  [{ st: 'teslim', partial: true }, 'done'],
  [{ st: 'kira', partial: true }, 'rent'],
  [{ partial: true }, 'partial'],
  [{}, 'order'],
])('an order with %p is called %s', (change, state) => {
  expect(incomingStatus({ ...order(), ...change })).toBe(`p5.recv.st.${state}`);
});

test.each<[string | undefined, string]>([
  ['site_manager', 'ss'],
  ['field_worker', 'vw'],
  [undefined, 'vw'],
])('the role %s is %s', (role, code) => {
  expect(incomingRole(role)).toBe(code);
});

test.each<[Lang, string, string]>([
  ['de', 'Eksik geldi: Blech · Ali', 'Fehlmenge: Blech · Ali'],
  ['en', 'İade edildi: Bühne', 'Returned: Bühne'],
  ['tr', 'İade edildi: Bühne', 'İade edildi: Bühne'],
  ['de', 'Blech, Eksik geldi: 2', 'Blech, Eksik geldi: 2'],
])('in %s "%s" reads "%s"', (code, text, read) => {
  setLang(code);
  expect(incomingLog(text)).toBe(read);
});

test.each<[string | null, string, string, string]>([
  ['ST.', 'adet', 'Stk', 'pcs'],
  [' Stück ', 'adet', 'Stk', 'pcs'],
  ['Litre', 'litre', 'Liter', 'litre'],
  // In Turkish the I of capitals is no i.
  ['LITRE', 'LITRE', 'LITRE', 'LITRE'],
  ['LİTRE', 'litre', 'Liter', 'litre'],
  ['kg', 'kg', 'kg', 'kg'],
  [null, '', '', ''],
])('the unit "%s" is "%s", "%s" and "%s"', (unit, ...labels) => {
  const read = (['tr', 'de', 'en'] as const).map(code => {
    setLang(code);
    return incomingUnit(unit);
  });
  expect(read).toEqual(labels);
});

test.each<[Partial<IncomingLine>, number | null, string]>([
  [{}, 7.5, '7,5'],
  [{ got: undefined }, 12, '12'],
  [{ got: 13 }, 0, '0'],
  [{ qty: null }, null, ''],
  [{ qty: 0.3, got: 0.1 }, 0.2, '0,2'],
  [{ service: true }, 7.5, ''],
  // "1,125" would be a thousand for an English reader.
  [{ qty: 1.125, got: 0 }, 1.125, '1,1250'],
])('of %p there are %p to come, and the form says "%s"', (change, rest, typed) => {
  expect(incomingRemaining(line(change))).toBe(rest);
  expect(incomingDraft(order(change), TODAY).lines[0]?.qty).toBe(typed);
});

test('only what the user may receive is in the form', () => {
  const { lines } = incomingDraft(order({ can: false }, {}, { status: 'delivered' }), TODAY);
  expect(lines.map(({ id }) => id)).toEqual([2]);
});

test.each<[typed: string, booked: number | '' | null, change?: Partial<IncomingLine>]>([
  ['7,5', 7.5],
  ['7.5', 7.5],
  ['7,5005', 7.5005],
  ['7,501', null],
  ['', ''],
  ['0', 0],
  ['+3', null],
  ['1 2', null],
  ['99', 99, { qty: null }],
  // As the form itself writes what is to come.
  ['8.200', 8200, { qty: 8200, got: 0 }],
  ['1.234,5', 1234.5, { qty: 8200, got: 0 }],
])('the quantity "%s" is booked as %p', (qty, booked, change = {}) => {
  const shown = order(change);
  const draft = { ...incomingDraft(shown, TODAY), lines: [{ id: 1, qty, cert: false, heat: '', certs: [] }] };
  const fault = incomingValidate(draft, shown, TODAY);
  expect(fault).toEqual(booked === null ? ['p5.buy.err.qty', { v: `Blech: ${qty}` }] : null);
  if (!fault) expect(incomingBody(draft, []).lines[0]?.qty).toBe(booked);
});

test.each<[string, Partial<IncomingLine>, string]>([
  ['2030-02-30', {}, 'p5.err.daterange'],
  ['2030-5-07', {}, 'p5.err.daterange'],
  ['2030-05-08', { qty: 1 }, 'p5.buy.err.future'],
  [TODAY, { can: false }, 'p5.err.perm'],
  [TODAY, { status: 'delivered' }, 'p5.err.perm'],
])('a receipt of %s for a line that is now %p is refused: %s', (date, now, fault) => {
  expect(incomingValidate({ ...incomingDraft(order({}), TODAY), date }, order(now), TODAY)).toEqual([fault]);
});

test('only what came is sent: no papers of a line that is booked, no service before it is done', () => {
  const draft = incomingDraft(order({}, { service: true }), TODAY);
  const certs = [{ uri: 'file:///1.pdf' }];
  const [goods, service] = draft.lines;
  const sent = (...lines: (object | undefined)[]) => {
    const typed = {
      ...draft,
      lines: lines.map((line, i) => ({ ...draft.lines[i], ...line }) as (typeof draft.lines)[0]),
    };
    return [incomingBody(typed, []).lines.map(({ id }) => id), incomingUploads(typed).length];
  };
  expect(sent(goods, service)).toEqual([[1], 0]);
  expect(sent({ certs }, { isDone: true })).toEqual([[1, 2], 1]);
  expect(sent({ certs, bookedBy: 'Ali' }, { isDone: true })).toEqual([[2], 0]);
  expect(incomingDraft({ ...order({ service: true }), service: true }, TODAY).lines[0]).not.toHaveProperty('isDone');
});

test('a receipt without lines is refused', () => {
  expect(incomingValidate(incomingDraft(order(), TODAY), order(), TODAY)).toEqual(['p5.buy.err.nolines']);
});

test.each<[string, IncomingOrder | undefined, boolean]>([
  ['as it was', order({ got: 0 }, { got: 9 }), true],
  ['received in part', order({ got: 2 }), false],
  ['not theirs any more', order({ got: 0, can: false }), false],
  ['delivered', order({ got: 0, status: 'delivered' }), false],
  ['gone', undefined, false],
])('the line of an order is %s', (_case, now, isSame) => {
  expect(incomingUnchanged(order({ got: 0 }, { got: 0 }), now, [1])).toBe(isSame);
});

test('after a colleague only what he has booked is counted again, and nothing else is lost', () => {
  const shown = order({ got: 0 }, { got: 0 }, { got: 0 });
  const photo: Attachment = { uri: 'file:///1.jpg' };
  const draft = incomingDraft(shown, TODAY);
  const typed = {
    ...draft,
    note_no: 'LS-4',
    photos: [photo],
    lines: draft.lines.map(each => ({ ...each, qty: '5', heat: '4471-B', certs: [photo] })),
  };
  const now = order({ got: 0 }, { got: 2 }, { got: 12, status: 'delivered' }, { got: 0 });
  const filled = { heat: '4471-B', certs: [photo], cert: false };
  expect(incomingRecount(typed, shown, now)).toEqual({
    ...typed,
    lines: [
      { ...filled, id: 1, qty: '5' },
      { ...filled, id: 2, qty: '' },
      { id: 4, qty: '', heat: '', certs: [], cert: false },
      { ...filled, id: 3, qty: '', bookedBy: '' },
    ],
  });
});

test.each<[string, got: number, Partial<IncomingLine>, boolean]>([
  ['all of it', 12, { status: 'delivered' }, true],
  ['less than was typed', 11, { status: 'delivered' }, false],
  ['only what can be counted', 12, {}, false],
])('with %s in the list, a draft without an answer has arrived or not', (_case, got, uncounted, isThere) => {
  const shown = order({ got: 7 }, { qty: null });
  const draft = incomingDraft(shown, TODAY);
  expect(isBooked(draft, shown, order({ got }, { qty: null, ...uncounted }))).toBe(isThere);
});

test('each file goes where it was picked, and says that the certificate came', () => {
  const [first, second, photo] = files(3) as [Attachment, Attachment, Attachment];
  const draft = { ...incomingDraft(order({}, {}), TODAY), photos: [photo] };
  const lines = draft.lines.map((each, i) => ({ ...each, certs: i ? [first, second] : [] }));
  const body = incomingBody({ ...draft, lines }, ['a', 'b', 'c']);
  expect([...body.lines.map(({ certs }) => certs), body.photos]).toEqual([[], ['a', 'b'], ['c']]);
  expect(body.lines.map(({ cert }) => cert)).toEqual([false, true]);
});

const files = (length: number): Attachment[] =>
  Array.from({ length }, (_, i) => ({ uri: `file:///${i}`, name: `${i}.pdf` }));

test.each([
  ['application/pdf', 'TAVIK-3.1-12-31c0de31c0de0001.pdf'],
  ['image/jpeg', 'TAVIK-3.1-12-31c0de31c0de0001.jpg'],
  ['image/jpg', ''],
  ['application/octet-stream', ''],
])('a certificate of the type %s is kept as "%s"', (type, name) => {
  expect(certificateName(12, '31c0de31c0de0001', type)).toBe(name);
});
