import type { Opening } from '../../../e2e/bench';
import { messages } from '../../../standin/chat/messages';

const HALL = 7;

export const bench: Opening[] = [
  {
    name: 'chat: scroll and write among 2000 messages',
    path: `/chat?pid=${HALL}`,
    user: 'markus',
    until: 'text=Achse C ist gestrichen',
    prepare({ state }) {
      const all = messages(state, HALL);
      const sample = [...all];
      for (let i = 0; i < 2000; i++) {
        const like = sample[i % sample.length];
        if (like) all.push({ ...like, id: 1001 + i });
      }
    },
    async steps(page) {
      // The newest stands at the bottom: a thumb goes up.
      await page.mouse.move(200, 500);
      for (let i = 0; i < 20; i++) {
        await page.mouse.wheel(0, -400);
        await page.waitForTimeout(100);
      }
      await page.locator('textarea').first().pressSequentially('Wer nimmt morgen an?', { delay: 50 });
    },
  },
];
