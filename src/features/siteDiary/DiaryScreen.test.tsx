import { screen } from '@testing-library/react-native';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { notices } from '../../../standin/claims/notices';
import { mondayOf, today, weekOf, workday } from '../../../standin/days';
import { standinInTest } from '../../../standin/inTests';
import { photos } from '../../../standin/photoBrowser/photos';
import { diary, diaryPhotos, entryOf, type Note, noteWith } from '../../../standin/siteDiary/diary';
import DiaryScreen from './DiaryScreen';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

/** The day with a note, an explanation and weather entered by hand. */
const stormy = () => workday(today(), -3);

function open(user = 'emre', date = today()) {
  const { yr, kw } = weekOf(mondayOf(date));
  return openApp(user, `/bautagebuch?pid=7&yr=${yr}&kw=${kw}&d=${date}`, { bautagebuch: DiaryScreen });
}

const entry = (date = today()) => entryOf(server.state, 7, date);

test('a note whose answer got lost is written once, and the next one stays internal too', async () => {
  await open();
  await type('Notiz schreiben …', 'Kran ist da');
  await press('Nur intern');
  server.fail('/api/diary.php?a=note_add', 'lostReply');
  await pressAll('Hinzufügen', 'Hinzufügen');
  await screen.findByText('Kran ist da');
  expect(entry().notes.filter(({ body }) => body === 'Kran ist da')).toHaveLength(1);

  await type('Notiz schreiben …', 'Nur für uns');
  await pressAll('Hinzufügen', 'Hinzufügen');
  expect(entry().notes.map(({ internal }) => internal)).toEqual([true, true]);
});

test('a colleague who empties the day on screen does not move the next note to another day', async () => {
  const date = stormy();
  await open('emre', date);
  await screen.findByText(/^Wind über 12/);
  diary(server.state, 7).delete(date);
  await type('Notiz schreiben …', 'Weiter hier');
  await pressAll('Hinzufügen', 'Hinzufügen');
  expect(entry(date).notes.map(({ body }) => body)).toEqual(['Weiter hier']);
});

test('a week that does not load can be tried again, and the way back stays open', async () => {
  await open();
  await screen.findByText('Notizen');
  server.fail('/api/diary.php?a=week', 'lostRequest');
  await press('Vorige Woche');
  await press('Erneut versuchen');
  await screen.findByText('Notizen');
});

test('quick changes of who else is on site undo neither each other nor those of a colleague', async () => {
  entry().extra = [
    { n: 'Kran Huber', c: 2 },
    { n: 'Spedition Lang', c: 1 },
  ];
  await open();
  await screen.findByText('Kran Huber (2)');
  entry().extra.push({ n: 'TÜV', c: 1 });
  await pressAll('Entfernen: Kran Huber', 'Entfernen: Spedition Lang');
  expect(entry().extra).toEqual([{ n: 'TÜV', c: 1 }]);

  await press('Weitere Personen eintragen');
  await type('Name oder Firma', 'Gerüstbau Ost');
  await retype('Anzahl', '3');
  server.fail('/api/diary.php?a=day_set', 'lostReply');
  await pressAll('Hinzufügen', 'Hinzufügen');
  await screen.findByText('Gerüstbau Ost (3)');
  expect(entry().extra).toHaveLength(2);
});

test('a hindrance that fails after its photo went up leaves one photo and one notice', async () => {
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  writeBytes('a.jpg', new Uint8Array([1]));
  const before = [notices(server.state, 7).length, diaryPhotos(server.state, 7, today()).length] as const;
  await open();
  await press('Behinderung melden');
  await pressAll('Behinderung melden');
  await screen.findByText('Bitte schreiben, was passiert ist.');
  await type('Was ist passiert *', 'Gerüst steht im Weg');
  await press('Aus Galerie');
  server.fail('/api/diary.php?a=hind_add', 'lostRequest');
  await pressAll('Behinderung melden', 'Behinderung melden');
  await screen.findByText(/^BA-\d+ · Baufeld nicht frei · \d\d:\d\d$/);
  expect([notices(server.state, 7).length, diaryPhotos(server.state, 7, today()).length]).toEqual(
    before.map(count => count + 1),
  );
  expect(notices(server.state, 7).at(-1)?.photo_ids).toHaveLength(1);
});

test('a photo that somebody deletes meanwhile takes no other one with it', async () => {
  const all = photos(server.state, 7);
  const row = { at: `${today()} 08:00`, by: 'Jonas Reuter', s: 'diary', a: 'site', d: today() } as const;
  all.unshift({ ...row, k: 'fr-9001', c: 'Erstes' }, { ...row, k: 'fr-9002', c: 'Zweites' });
  await open();
  await press(/^Zweites/, 'link');
  all.shift();
  await press('Löschen');
  await press('Löschen');
  await pause();
  expect(diaryPhotos(server.state, 7, today())).toEqual([]);
});

test('who may only read writes nothing', async () => {
  await open('friederike', stormy());
  await screen.findByText('Sie können das Bautagebuch nur lesen.');
  expect(screen.queryByText('Hinzufügen')).toBeNull();
});

const note = () => noteWith(server.state, 7, 3) as Note;

twoPeople('a note', {
  async open() {
    await open('emre', stormy());
    await press('Bearbeiten');
  },
  change: () => retype('Notiz', 'Mein Text'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/diary.php?a=note_edit', how),
  rival: () => Object.assign(note(), { body: 'Sein Text' }),
  other: () => Object.assign(note(), { internal: false }),
  remove: () => {
    entry(stormy()).notes = [];
  },
  hasMine: () => note()?.body === 'Mein Text',
  hasRival: () => note()?.body === 'Sein Text',
  hasOther: () => note()?.internal === false,
});
