import { newReminder, reminderFault } from './form';

const form = { ...newReminder('personal', 0), title: 'Aufräumen' };
const ofTeam = { scope: 'project', pid: 7, users: [3] } as const;

test.each([
  ['nothing to remind of', { title: ' ' }, 'rem.e_title'],
  ['no day of the week', { freq: 'weekly', weekdays: [] }, 'rem.e_days'],
  ['no date', { freq: 'once' }, 'rem.e_date'],
  ['each day', { freq: 'daily', weekdays: [] }, undefined],
  ['no project', { ...ofTeam, pid: 0 }, 'rem.e_proj'],
  ['nobody', { ...ofTeam, users: [] }, 'rem.e_to'],
  ['a role', { ...ofTeam, users: [], roles: ['workshop'] }, undefined],
] as const)('%s', (_, change, fault) => {
  expect(reminderFault({ ...form, ...change } as typeof form)?.[0]).toBe(fault);
});
