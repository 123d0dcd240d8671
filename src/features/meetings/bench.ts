import type { Opening } from '../../../e2e/bench';
import { scroll } from '../../../e2e/scroll';
import { addDays, today } from '../../../standin/days';
import { addMeeting } from '../../../standin/meetings/meetings';
import type { Entry } from '../../../standin/meetings/records';
import type { Standin } from '../../../standin/server';
import { tasks } from '../../../standin/tasks/tasks';

const HALL = 7;

/** Two years of weekly meetings, with 15 tasks each and tables from spreadsheets; 300 tasks are open. */
function fill({ state }: Standin) {
  const [markus] = state.users;
  const [sample] = tasks(state);
  if (!markus || !sample) return;
  const table = Array.from({ length: 60 }, (_, i) => [`B-${i}`, `${i} t`, 'Achse 4']);
  for (let week = 100; week; week--) {
    const date = addDays(today(), -7 * week);
    const meeting = addMeeting(state, markus, HALL, { kind: 'weekly', date });
    meeting.closed = week > 1;
    const entry = {
      kind: 'dec',
      topic: 'site',
      text: 'Montage nach Plan',
      files: [],
      pin: false,
      by: '',
      at: '',
    } as const;
    meeting.entries = Array.from({ length: 8 }, (_, i): Entry => ({ ...entry, files: [], id: week * 1000 + i, table }));
    for (let i = 0; i < 15; i++) {
      const id = String(week * 100 + i + 1000);
      const isOpen = i % 5 === 0;
      tasks(state).push({
        ...sample,
        id,
        no: `A-${id}`,
        title: `${sample.title} ${id}`,
        meeting_id: meeting.id,
        due: date,
        created_at: `${date} 10:00`,
        status: isOpen ? 'open' : 'done',
        done_at: isOpen ? '' : `${date} 12:00`,
      });
    }
  }
}

export const bench: Opening[] = [
  {
    name: 'meetings: 1500 tasks, searched and scrolled',
    path: `/meetings?pid=${HALL}`,
    user: 'markus',
    until: 'text=/^A-[0-9]+$/',
    prepare: fill,
    async steps(page) {
      const search = page.locator('input').first();
      await search.pressSequentially('kran', { delay: 200 });
      await search.fill('');
      await scroll(page);
    },
  },
  {
    name: 'meetings: minutes with tables of 60 rows',
    path: `/meetings?pid=${HALL}&hash=toplantilar`,
    user: 'markus',
    until: '[role=link]',
    prepare: fill,
    async steps(page) {
      await page
        .getByRole('link', { name: /^B-10[0-9]/ })
        .first()
        .click();
      await page.getByText('Montage nach Plan').first().waitFor();
      await scroll(page);
    },
  },
];
