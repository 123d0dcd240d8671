import { type ChatMessage, type ChatReply, readChat } from './records';
import { type Chat, eventDay, isAccepted, minutes, NOTHING, unsentOf, withReply } from './rules';

const message = (id: number, user_id = 2): ChatMessage => ({
  id,
  user_id,
  user_name: '',
  created_at: '2030-05-03 14:07:12',
});
const reply = (more: Partial<ChatReply> = {}) => readChat({ me: 1, write: true, ...more });
const none: Chat = {
  messages: [],
  avatars: {},
  me: 1,
  write: true,
  admin: false,
  pm: '',
  reviews: false,
  generation: 0,
  blocked: '',
  isLoaded: false,
  err: 'No connection',
};
const ids = (chat: Chat) => chat.messages.map(({ id }) => Number(id));

const full = withReply(none, reply({ messages: [message(1), message(2, 3), message(3)], pm: 'Markus' }), true);

test('a load brings what is new and takes away what is gone; without either nothing is drawn again', () => {
  expect([ids(full), full.err, full.pm]).toEqual([[1, 2, 3], '', 'Markus']);
  expect(withReply(full, reply(), false)).toBe(full);
  expect(ids(withReply(full, reply({ messages: [message(3), message(4)], deleted: ['1'] }), false))).toEqual([2, 3, 4]);
  expect(ids(withReply(full, reply({ messages: [message(9)] }), true))).toEqual([9]);
  const without = withReply(full, reply({ blocked: ['3'], write: undefined }), false);
  expect([ids(without), without.generation, without.write]).toEqual([[1, 3], 1, true]);
  expect(withReply(without, reply({ blocked: [3] }), false)).toBe(without);
});

test.each([
  ['', ''],
  [null, ''],
  ['2030-05-03 00:00', ''],
  ['2030-04-30', '30/04'],
  ['2029-12-31', '31/12/2029'],
])('a message about %j is marked %j', (event_date, text) => {
  expect(eventDay({ ...message(1), event_date })).toBe(text);
});

test.each([
  [{ body: 'Kran kommt' }, { body: 'Kran kommt' }, {}],
  [{ body: 'Kran kommt um 9' }, { body: 'Kran kommt' }, { body: 'um 9' }],
  [{ body: 'Der Kran kommt' }, { body: 'Kran kommt' }, { body: 'Der Kran kommt' }],
  [{ day: '2030-05-01', askPm: true }, { body: '', day: '2030-05-01', askPm: true }, {}],
  [
    { day: '2030-05-02', askPm: true },
    { body: '', day: '2030-05-01', askPm: false },
    { day: '2030-05-02', askPm: true },
  ],
])('of %j, after %j was sent, %j stays', (now, sent, left) => {
  expect(unsentOf({ ...NOTHING, ...now }, sent)).toEqual({ ...NOTHING, ...left });
});

test('documents are known by the end of their name', () => {
  expect(['Plan.PDF', 'a.b.dwg', 'pdf', 'film.mp4', 'x.'].map(isAccepted)).toEqual([true, true, false, false, false]);
  expect([0, 65.9, 180].map(minutes)).toEqual(['0:00', '1:05', '3:00']);
});
