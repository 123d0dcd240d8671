import { loadWebDict } from '@/core/server/webDict';
import { standinInTest } from '../../../../standin/inTests';
import { type ClaimsData, type Obstruction, readClaims } from '../model/records';
import { endWithState, noticeBody, noticeFault, noticeForm, stateWithEnd } from './noticeForm';
import { addressBlock, logText } from './rules';

const TODAY = '2030-05-06';

const data = (more: Partial<ClaimsData> = {}): ClaimsData => ({
  ...readClaims({ can: { money: true }, today: TODAY, me_id: 1, project: {} }),
  ...more,
});

const notice = (more: Partial<Obstruction> = {}) =>
  ({
    id: 4,
    no: 'BA-04',
    date_from: '2030-05-01',
    status: 'open',
    category: 'access',
    responsible: 'ag',
    description: 'Kran steht',
    photos: [],
    tasks: [],
    delay_days: 0.25,
    cost_eur: 1500,
    ...more,
  }) as Obstruction;

test.each<[string, Partial<Obstruction>, object, object]>([
  ['goes on', {}, {}, { ended_on: '', status: 'open' }],
  ['was answered', {}, { client_ok: 'sent' }, { ended_on: '', status: 'notified' }],
  ['went out as a letter', { notice_sent_on: TODAY }, {}, { status: 'notified' }],
  [
    'has an end that has come',
    {},
    { date_to: '2030-05-03', state: 'run' },
    { ended_on: '2030-05-03', status: 'ended' },
  ],
  ['is ended with a day to come', {}, { date_to: '2030-06-01', state: 'ended' }, { ended_on: TODAY, status: 'ended' }],
  // A photo or a letter ends nothing.
  ['had its planned end yesterday', { date_to: '2030-05-05' }, {}, { ended_on: '', status: 'open' }],
  [
    'ended on a planned day',
    { status: 'ended', date_to: '2030-05-03' },
    {},
    { ended_on: '2030-05-03', status: 'ended' },
  ],
  ['was a mistake', { ended_on: TODAY }, { state: 'void' }, { ended_on: '', status: 'void' }],
])('a notice that %s', (_, stored, typed, expected) => {
  const record = notice(stored);
  expect(noticeBody(data(), { ...noticeForm(data(), record), ...typed }, record)).toMatchObject(expected);
});

test('what nobody has touched goes back as it is stored, and no amount that the user may not see', () => {
  const record = notice({ client_ok_eur: 0.125 });
  expect(noticeBody(data(), noticeForm(data(), record), record)).toMatchObject({
    delay_days: 0.25,
    cost_eur: 1500,
    client_ok_eur: 0.125,
  });
  const { cost_eur, client_ok_eur, ...hidden } = record;
  const blind = data({ can: {} });
  const body = noticeBody(blind, noticeForm(blind, hidden), hidden);
  expect(['cost_eur', 'client_ok_eur', 'cost_hrs'].filter(name => name in body)).toEqual([]);
});

test('the state follows the end, and the end the state', () => {
  const form = noticeForm(data(), notice());
  expect(stateWithEnd(form, '2030-05-06', TODAY)).toEqual({ date_to: '2030-05-06', state: 'ended' });
  expect(stateWithEnd(form, '2030-05-07', TODAY)).toEqual({ date_to: '2030-05-07', state: 'run' });
  expect(endWithState(form, 'ended', TODAY)).toEqual({ date_to: TODAY, state: 'ended' });
  // Ended by mistake.
  const record = notice({ status: 'ended', ended_on: '2030-05-03' });
  const ended = noticeForm(data(), record);
  for (const change of [stateWithEnd(ended, '', TODAY), endWithState(ended, 'run', TODAY)]) {
    const sent = noticeBody(data(), { ...ended, ...change }, record);
    expect(sent).toMatchObject({ date_to: '', ended_on: '', status: 'open' });
  }
  const planned = noticeBody(data(), { ...ended, ...stateWithEnd(ended, '2030-05-07', TODAY) }, record);
  expect(planned).toMatchObject({ date_to: '2030-05-07', ended_on: '', status: 'open' });
  expect(endWithState({ ...ended, date_to: '2030-05-07' }, 'run', TODAY)).toEqual({ state: 'run' });
});

test.each([
  ['eg.need', { description: ' ' }],
  ['eg.need_void', { state: 'void' }],
  ['hi.err_to', { date_to: '2030-04-30' }],
  ['hi.err_to', { date_to: '2030-05-01', time_from: '14:00', time_to: '08:00' }],
  [undefined, { date_to: '2030-05-02', time_from: '14:00', time_to: '08:00' }],
  ['cl.hf.days_bad', { delay_days: '-1' }],
  ['cl.hf.days_bad', { delay_days: 'bald' }],
  ['cl.hf.days_bad', { delay_days: '8 h' }],
  ['eg.need_part', { client_ok: 'partial', client_ok_eur: '0' }],
  [undefined, { client_ok: 'partial', client_ok_eur: '12.500,50', delay_days: '2,5' }],
])('a save is stopped by %s', (fault, typed) => {
  const form = { ...noticeForm(data(), notice()), ...typed } as ReturnType<typeof noticeForm>;
  expect(noticeFault(form, data(), notice())?.[0]).toBe(fault);
});

test('an older notice that ends before it begins can still be changed', () => {
  const old = notice({ date_to: '2030-05-01', time_from: '14:00', time_to: '08:00' });
  expect(noticeFault({ ...noticeForm(data(), old), delay_days: '2' }, data(), old)).toBeUndefined();
});

test('a city that stands in the address is no line of its own', () => {
  const recipients = { company: 'Bau AG', address: 'Lände 8, 93047 REGENSBURG', city: 'Regensburg', contacts: [] };
  expect(addressBlock({ recipients, project: {} }, 'K. Wies')).toBe('Bau AG\nK. Wies\nLände 8, 93047 REGENSBURG');
  expect(addressBlock({ recipients: { ...recipients, city: 'Kelheim' }, project: {} })).toMatch(/\nKelheim$/);
});

test('the history of the server reads in the language of the user', async () => {
  await standinInTest('de').signIn('markus');
  await loadWebDict(['cl.', 'eg.']);
  expect(logText('open · Anzeige 2030-05-03 · 4.5 AT')).toBe('Offen · Anzeige 03.05.2030 · 4,5 AT');
  expect(logText('— AT')).toBe('—');
});
