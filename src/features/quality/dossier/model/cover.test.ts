import { type DossierContext, type DossierCover, readContext, readSummary } from '../records';
import { type DossierParams, dossierDraft, dossierQuery } from './cover';

const SUMMARY = readSummary({
  secs: { mat: 'Werkstoffe', weld: 'Schweißen', ncr: 'Abweichungen' },
  docno: 'QD-7',
  qm: 'Ingrid',
  me: 'Max',
});

const context = (cover?: Partial<DossierCover> | null, more: Partial<DossierContext> = {}) =>
  readContext({ can: true, completed: false, today: '2030-05-06', me: 'Petra', lang: 'tr', cover, ...more });

const draft = (cover?: Partial<DossierCover> | null, params: DossierParams = {}) =>
  dossierDraft(context(cover), SUMMARY, params);

const ALL = ['mat', 'weld', 'ncr'];

test.each<[string, Partial<DossierCover> | null | undefined, DossierParams, Partial<DossierCover>]>([
  ['proposals', null, {}, { docno: 'QD-7', rev: '0', prep: 'Petra', appr: 'Ingrid', lang: 'tr', scope: '', secs: ALL }],
  [
    'what was stored',
    { docno: 'A', rev: '2', prep: 'P', appr: 'Q', lang: 'en', scope: 'ship=3' },
    {},
    { docno: 'A', rev: '2', prep: 'P', appr: 'Q', lang: 'en', scope: 'ship=3' },
  ],
  [
    'empty texts that were stored',
    { docno: '', rev: '', prep: '', appr: '' },
    {},
    { docno: 'QD-7', rev: '', prep: '', appr: 'Ingrid' },
  ],
  [
    'what the link says, even nothing',
    { docno: 'A', appr: 'Q', scope: 'ship=3', lang: 'en' },
    { docno: '', appr: '', scope: '', lang: '' },
    { docno: '', appr: '', scope: '', lang: 'en' },
  ],
  ['a shipment before a stage', { scope: 'ship=3' }, { ship: '4', stage: '5' }, { scope: 'ship=4' }],
  ['a stage', { scope: 'ship=3' }, { ship: '', stage: '5' }, { scope: 'stage=5' }],
  ['sections in the order of the contents', { secs: ['ncr', 'gone', 'mat'] }, {}, { secs: ['mat', 'ncr'] }],
  ['sections of the link', { secs: ['ncr'] }, { secs: 'weld,,mat' }, { secs: ['mat', 'weld'] }],
  ['all sections, where none is known', { secs: ['ncr'] }, { secs: 'gone' }, { secs: ALL }],
  ['all sections, where none is named', { secs: ['ncr'] }, { secs: '' }, { secs: ALL }],
])('the cover takes %s', (_case, cover, params, expected) => {
  expect(draft(cover, params)).toMatchObject(expected);
});

test('details are those that were stored', () => {
  const meta = { qd_exc: 'EXC2', qd_wps: null } as unknown as DossierContext['meta'];
  expect(dossierDraft(context(null, { meta }), SUMMARY, {})).toMatchObject({ qd_exc: 'EXC2', qd_wps: '', qd_bolt: '' });
});

const long = 'a'.repeat(40);
test.each([
  ['', ''],
  ['ship=3', '&ship=3'],
  [`stage=${long}`, `&stage=${long}`],
  [`stage=${long}a`, ''],
  ['ship=3.1', ''],
  ['ship=3 ', ''],
  ['pid=3', ''],
])('the scope "%s" asks for "%s"', (scope, expected) => {
  const cover = { ...draft(), rev: '', docno: 'QD 7&8', prep: 'Çağ', appr: '', lang: 'fr', scope };
  expect(dossierQuery(7, cover, 'json')).toBe(
    `pid=7&fmt=json&lang=de&rev=0&docno=QD%207%268&prep=%C3%87a%C4%9F&appr=&secs=mat%2Cweld%2Cncr${expected}`,
  );
});
