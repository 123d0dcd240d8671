import { type ChecklistRecord, readChecklist } from '../checklist/records';
import { meetingBody, meetingFault, meetingHref, meetingOf } from './rules';

const record = (of: Partial<ChecklistRecord>) => readChecklist(of);
const form = { date: '2030-05-06', on: true, dow: 1, time: '', teams: '' };

test.each([
  [{ date: '' }, 'common.required'],
  [{ date: '2030-02-30' }, 'yn.e.rep'],
  [{ time: '24:00' }, 'yn.e.rep'],
  [{ time: '12:60' }, 'yn.e.rep'],
  [{ teams: 'http://teams.example' }, 'ae.mt.teams'],
  [{ teams: ' HTTPS://teams.example ' }, undefined],
  [{ teams: '  ' }, undefined],
])('a first meeting with %o is refused with %s', (typed, fault) => {
  expect(meetingFault('kickoff', { ...form, ...typed })?.[0]).toBe(fault);
});

test('a weekly one needs no date', () => {
  expect(meetingFault('weekly', { ...form, date: '' })).toBeNull();
});

test.each([
  [
    { on: '0', dow: 8 },
    { on: false, dow: 1, time: '09:00' },
  ],
  [
    { on: '1', dow: '3' as never, time: '13:30' },
    { on: true, dow: 3, time: '13:30' },
  ],
])('stored as %o', (weekly, expected) => {
  expect(meetingOf('weekly', record({ weekly }))).toMatchObject(expected);
});

test('a long link is cut between two signs, and a time has no seconds', () => {
  const kickoff = { id: 5, meeting_date: '2030-05-06 00:00', meeting_time: '10:00:00', teams_url: '😀'.repeat(600) };
  const sent = meetingBody('kickoff', meetingOf('kickoff', record({ kickoff })));
  expect(sent).toEqual({ date: '2030-05-06', time: '10:00', teams: '😀'.repeat(500) });
  expect(meetingHref(7, record({ kickoff }))).toBe('/meetings.php?pid=7#m5');
  expect(meetingHref(7, record({}))).toBeUndefined();
});
