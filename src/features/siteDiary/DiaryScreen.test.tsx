import { act, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { addDays, dayDate, fmtD } from '@/core/dates';
import { waitingWork } from '@/core/session/keptWork';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { notices } from '../../../standin/claims/notices';
import { mondayOf, today, weekOf, workday } from '../../../standin/days';
import { standinInTest } from '../../../standin/inTests';
import { photos } from '../../../standin/photoBrowser/photos';
import { packagesOf } from '../../../standin/shipping/packages';
import { addNote, diary, diaryPhotos, entryOf, noteWith, photoFacts } from '../../../standin/siteDiary/diary';
import type { Note } from '../../../standin/siteDiary/records';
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

test('a colleague’s note with the same words is not taken for his own', async () => {
  await open();
  await type('Notiz schreiben …', 'Kran ist da');
  server.fail('/api/diary.php?a=note_add', 'lostRequest');
  await pressAll('Hinzufügen', 'OK');
  const [jonas] = server.state.users.filter(({ username }) => username === 'jonas');
  const note = { kind: 'n', body: 'Kran ist da', internal: false, src: 'de', tr: {}, ev_time: '' } as const;
  if (jonas) addNote(server.state, jonas, 7, today(), note);
  await pressAll('Hinzufügen');
  expect(entry().notes.map(({ by }) => by)).toEqual(['Jonas Reuter', 'Emre Çağlayan']);
});

test('a note that became internal after its answer got lost is not taken for the one that the client reads', async () => {
  await open();
  await type('Notiz schreiben …', 'Kran ist da');
  server.fail('/api/diary.php?a=note_add', 'lostReply');
  await pressAll('Hinzufügen', 'OK', 'Nur intern', 'Hinzufügen');
  await screen.findByText(/^Die Verbindung brach ab, aber gespeichert ist: .*Kran ist da/);
  await pressAll('Abbrechen');
  expect(entry().notes.map(({ internal }) => internal)).toEqual([false]);
  await pressAll('Hinzufügen', 'Zweiten anlegen');
  expect(entry().notes.map(({ internal }) => internal)).toEqual([false, true]);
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

test('what a truck has brought stands in its day', async () => {
  const received = packagesOf(server.state, 7).find(({ received_at }) => received_at);
  await open('emre', received?.received_at?.slice(0, 10));
  await press('Arbeiten');
  expect(await screen.findAllByText(/^Angeliefert · /)).not.toHaveLength(0);
});

test('who may write sees the day in short, who only reads it sees all of it', async () => {
  const date = stormy();
  await open('emre', date);
  await screen.findByText('Notizen');
  expect(screen.queryByText(/^Zusammen \d+: /)).toBeNull();
  await openApp('friederike', `/bautagebuch?pid=7&d=${date}`, { bautagebuch: DiaryScreen });
  await screen.findByText(/^Zusammen \d+: /);
  expect(screen.queryByRole('button', { name: 'Notiz' })).toBeNull();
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
  await press('Personal');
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

test('people whose answer got lost are on site once, also for whoever finds them there when he comes back', async () => {
  await open();
  await press('Personal');
  await press('Weitere Personen eintragen');
  await type('Name oder Firma', 'Gerüstbau Ost');
  server.fail('/api/diary.php?a=day_set', 'lostReply');
  await pressAll('Hinzufügen', 'Schließen', 'Später senden');
  act(() => router.replace('/'));
  await pressAll('Ansehen', 'Seite öffnen', 'Hinzufügen');
  expect(entry().extra).toEqual([{ n: 'Gerüstbau Ost', c: 1 }]);
});

test('a hindrance that waits after its photo went up leaves one photo and one notice, and our own fault stays among us', async () => {
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  writeBytes('a.jpg', new Uint8Array([1]));
  const before = [notices(server.state, 7).length, diaryPhotos(server.state, 7, today()).length] as const;
  await open();
  await press('Behinderung melden');
  await pressAll('Behinderung melden');
  await screen.findByText('Bitte schreiben, was passiert ist.');
  await type('Was ist passiert *', 'Gerüst steht im Weg');
  await choose(/^Verursacher/, 'Wir selbst');
  await press('Aus Galerie');
  server.fail('/api/diary.php?a=hind_add', 'lostRequest');
  await pressAll('Behinderung melden', 'Schließen', 'Später senden', 'Ansehen', 'Seite öffnen', 'Behinderung melden');
  await screen.findByText(/^BA-\d+ · Baufeld nicht frei · \d\d:\d\d$/);
  expect([notices(server.state, 7).length, diaryPhotos(server.state, 7, today()).length]).toEqual(
    before.map(count => count + 1),
  );
  expect(notices(server.state, 7).at(-1)?.photo_ids).toHaveLength(1);
  const shown = diaryPhotos(server.state, 7, today()).map(({ k }) => photoFacts(server.state, 7).get(k)?.pdf);
  expect(shown.at(-1)).toBe(false);
});

test('a hindrance that found no line waits for its user, also when the app was closed, with its photo and its day', async () => {
  const date = stormy();
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  writeBytes('a.jpg', new Uint8Array([1]));
  const before = notices(server.state, 7).length;
  await open('emre', date);
  await press('Behinderung melden');
  await type('Was ist passiert *', 'Kran fehlt');
  await press('Aus Galerie');
  await pause();
  server.isOffline = true;
  await pressAll('Behinderung melden');
  await screen.findByText(/^Keine Verbindung — Internet/);
  server.isOffline = false;
  await reopenApp(
    'emre',
    '/',
    () => ({ bautagebuch: require('./DiaryScreen').default }),
    async () => {
      await screen.findByText(/^1 Eintrag wartet auf Versand — zum Senden antippen/);
      await press('Ansehen');
      await screen.findByText(`Bautagebuch · ${fmtD(date)}`);
      await press('Seite öffnen');
      await screen.findByDisplayValue('Kran fehlt');
      await pressAll('Behinderung melden');
      await screen.findByText('Kran fehlt');
      expect(screen.queryByText(/^1 Eintrag wartet/)).toBeNull();
    },
  );
  const made = notices(server.state, 7).slice(before);
  expect(made).toMatchObject([{ description: 'Kran fehlt', photo_ids: [expect.anything()] }]);
  expect(JSON.stringify(made)).toContain(date);
});

test('two hindrances that have waited for a line are both reported, each with its own photo', async () => {
  const before = notices(server.state, 7).length;
  await open();
  server.isOffline = true;
  for (const uri of ['a', 'b']) {
    phone.picks = [{ uri, width: 400, height: 300, fileName: `${uri}.heic` }];
    writeBytes(`${uri}.jpg`, new Uint8Array([1]));
    await press('Behinderung melden');
    await type('Was ist passiert *', 'Kran steht');
    await press('Aus Galerie');
    await pressAll('Behinderung melden', 'Schließen', 'Später senden');
  }
  server.isOffline = false;
  for (const _ of [1, 2]) await pressAll('Ansehen', 'Seite öffnen', 'Behinderung melden');
  const made = notices(server.state, 7).slice(before);
  expect([made.length, new Set(made.flatMap(({ photo_ids }) => photo_ids)).size]).toEqual([2, 2]);
});

test('a hindrance that was half written in the evening, beside one that waits, is found the next morning and keeps its day', async () => {
  const day = addDays(mondayOf(today()), 36);
  jest.useFakeTimers({ advanceTimers: true, now: new Date(`${day}T19:00`) });
  server = standinInTest('de');
  const before = notices(server.state, 7).length;
  await openApp('emre', '/bautagebuch?pid=7', { bautagebuch: DiaryScreen });
  await press('Behinderung melden');
  await type('Was ist passiert *', 'Kran fehlt');
  server.fail('/api/diary.php?a=hind_add', 'lostRequest');
  await pressAll('Behinderung melden', 'Schließen', 'Später senden');
  await press('Behinderung melden');
  await type('Was ist passiert *', 'Gerüst steht im Weg');
  jest.setSystemTime(new Date(`${addDays(day, 1)}T07:00`));
  const screens = () => ({ bautagebuch: require('./DiaryScreen').default });
  await reopenApp('emre', '/bautagebuch?pid=7', screens, async () => {
    await press('Behinderung melden');
    await screen.findByDisplayValue('Gerüst steht im Weg');
    await pressAll('Behinderung melden');
    // The next one is of the new day.
    await press('Behinderung melden');
    await type('Was ist passiert *', 'Regen');
    await pressAll('Behinderung melden');
  });
  expect(notices(server.state, 7).slice(before)).toMatchObject([
    { description: 'Gerüst steht im Weg', date_from: day },
    { description: 'Regen', date_from: addDays(day, 1) },
  ]);
  jest.useRealTimers();
});

test('for a client who reads Turkish the notice keeps the letter and the words of whoever wrote it', async () => {
  await openApp('selin', '/bautagebuch?pid=12', { bautagebuch: DiaryScreen });
  await press('Behinderung melden');
  await type('Was ist passiert *', 'Kran steht');
  await type('Was ist passiert (Türkisch)', 'Vinç duruyor');
  await retype('Von', '22:00');
  await type('Bis', '02:00');
  screen.getByText('Am nächsten Tag');
  await pressAll('Behinderung melden');
  await screen.findByText('Kran steht');
  expect(notices(server.state, 12).at(-1)).toMatchObject({ description: 'Vinç duruyor', letter_desc: 'Kran steht' });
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

test('a photo whose answer got lost goes up once, with what was changed since, also by a colleague', async () => {
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  writeBytes('a.jpg', new Uint8Array([1]));
  const [part = ''] = server.state.steel(7).groups.flatMap(({ code }) => code ?? []);
  await open();
  await press('Fotos hinzufügen');
  await press('Aus Galerie');
  await type('Teilenummer', part.toLowerCase());
  server.fail('/api/diary.php?a=upload', 'lostReply');
  await pressAll('Hinzufügen');
  const stored = () => diaryPhotos(server.state, 7, today());
  const factsOf = ({ k }: { k: string }) => photoFacts(server.state, 7).get(k);
  for (const photo of stored()) Object.assign(factsOf(photo) ?? {}, { pdf: false });
  await type('Beschreibung', 'Kran');
  await pressAll('Hinzufügen');
  expect(stored().map(photo => [photo.c, factsOf(photo)])).toEqual([['Kran', { part, pdf: false, ev: '' }]]);
});

test('a photo whose answer got lost is known again after the app was closed', async () => {
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  writeBytes('a.jpg', new Uint8Array([1]));
  await open();
  await press('Fotos hinzufügen');
  await press('Aus Galerie');
  server.fail('/api/diary.php?a=upload', 'lostReply');
  await pressAll('Hinzufügen');
  await reopenApp(
    'emre',
    '/',
    () => ({ bautagebuch: require('./DiaryScreen').default }),
    () => pressAll('Ansehen', 'Seite öffnen', 'Hinzufügen'),
  );
  expect(diaryPhotos(server.state, 7, today())).toHaveLength(1);
});

test('a photo that has moved to another week unheard is no lost one', async () => {
  const to = addDays(today(), -7);
  photos(server.state, 7).unshift({
    at: `${today()} 08:00`,
    by: 'Jonas',
    s: 'diary',
    a: 'site',
    d: today(),
    k: 'fr-9001',
    c: 'Kran',
  });
  const before = diaryPhotos(server.state, 7, to).length;
  await open();
  await press(/^Kran/, 'link');
  await press(`Tag: ${dayDate(today())}`);
  if (to.slice(0, 7) !== today().slice(0, 7)) await press('Voriger Monat');
  await press(dayDate(to));
  server.fail('/api/diary.php?a=photo_set', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText('Gespeichert');
  expect(diaryPhotos(server.state, 7, to)).toHaveLength(before + 1);
});

test('weather typed by hand outlives a lost answer, and a colleague’s is replaced only once it was shown', async () => {
  await open();
  await press('Wetter');
  await press('Von Hand eintragen');
  await retype('07:00 °C', '05');
  server.fail('/api/diary.php?a=wx_set', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await press('Wetter');
  await screen.findByText('Von Hand eingetragen');
  expect(entry().slots?.[0]?.c).toBe(5);

  await press('Wieder vom Wetterdienst');
  await press('Von Hand eintragen');
  await retype('07:00 °C', '33');
  entry().slots = ['07:00', '12:00', '16:00'].map(t => ({ t, s: 'storm', c: -3 }));
  await pressAll('Speichern');
  await screen.findByText(/07:00 · Sturm · −3 °C/);
  expect(entry().slots?.[0]?.c).toBe(-3);
  await pressAll('Speichern');
  expect(entry().slots?.map(({ c }) => c)).toEqual([33, expect.any(Number), expect.any(Number)]);
  expect(entry().slots?.[1]?.s).not.toBe('storm');
});

test('a new text leads on to its old translations; one that was only looked at is not marked as edited', async () => {
  const date = workday(today(), -8);
  const stored = () => entry(date).notes[0];
  await open('emre', date);
  await press('Bearbeiten');
  await pressAll('Speichern');
  expect(stored()?.edited).toBeUndefined();
  await press('Bearbeiten');
  await retype('Notiz', 'Vinç saat 10’da başladı.');
  await pressAll('Speichern');
  await screen.findByText('Die Übersetzungen gehören noch zum alten Text');
  await retype('Deutsch', 'Der Kran begann um 10 Uhr.');
  await pressAll('Speichern');
  expect(stored()?.tr.de).toBe('Der Kran begann um 10 Uhr.');
});

test('what is still being written when a new week begins is stored in its own', async () => {
  const date = today();
  const text = { kind: 'n', src: 'de', internal: false, tr: {}, ev_time: '' } as const;
  const [emre] = server.state.users.filter(({ username }) => username === 'emre');
  if (emre) addNote(server.state, emre, 7, date, { ...text, body: 'Kran ist da' });
  await openApp('emre', '/bautagebuch?pid=7', { bautagebuch: DiaryScreen });
  await press('Bearbeiten');
  await type('Notiz', ' und steht');
  jest.setSystemTime(Date.now() + 7 * 24 * 3600 * 1000);
  await pressAll('Speichern');
  expect(entry(date).notes.map(({ body }) => body)).toEqual(['Kran ist da und steht']);

  server.fail('/api/diary.php?a=note_del', 'lostReply');
  await press('Löschen');
  await pressAll('Löschen');
  await screen.findByText('Gelöscht');
  expect(entry(date).notes).toEqual([]);
  jest.useRealTimers();
});

test('with a note goes its change that still waits, though the answer was lost', async () => {
  const [emre] = server.state.users.filter(({ username }) => username === 'emre');
  const text = { kind: 'n', src: 'de', internal: false, tr: {}, ev_time: '' } as const;
  if (emre) addNote(server.state, emre, 7, today(), { ...text, body: 'Kran ist da' });
  await open();
  await press('Bearbeiten');
  await type('Notiz', ' und steht');
  server.fail('/api/diary.php?a=note_edit', 'lostReply');
  await pressAll('Speichern', 'OK', 'Schließen', 'Später senden');
  const waiting = () => Object.keys(waitingWork.read()).filter(name => name.includes('diary note'));
  expect(waiting()).toHaveLength(1);
  // He first sees what it says by now.
  await pressAll('Löschen', 'Löschen', 'OK', 'Löschen', 'Löschen');
  expect(entry().notes).toEqual([]);
  expect(waiting()).toEqual([]);
});

test.each([
  ['', false],
  [', and another one waits', true],
])(
  'a note that was written in the evening belongs to that day, also when the app was closed since%s',
  async (_, waits) => {
    const day = addDays(mondayOf(today()), 1);
    jest.useFakeTimers({ advanceTimers: true, now: new Date(`${day}T19:00`) });
    server = standinInTest('de');
    await openApp('emre', '/bautagebuch?pid=7', { bautagebuch: DiaryScreen });
    if (waits) {
      await press(/^Mo/);
      await type('Notiz schreiben …', 'Regen');
      server.fail('/api/diary.php?a=note_add', 'lostRequest');
      await pressAll('Hinzufügen', 'OK', /^Di/);
    }
    await type('Notiz schreiben …', 'Kran ist da');
    jest.setSystemTime(new Date(`${addDays(day, 1)}T07:00`));
    const screens = () => ({ bautagebuch: require('./DiaryScreen').default });
    await reopenApp('emre', '/bautagebuch?pid=7', screens, async () => {
      await press('Hinzufügen');
      await pause();
    });
    expect(entry(day).notes.map(({ body }) => body)).toContain('Kran ist da');
    jest.useRealTimers();
  },
);

test('a note that waits for a line stays with its day, and the next day has one of its own', async () => {
  const day = addDays(mondayOf(today()), 22);
  const next = addDays(day, 1);
  jest.useFakeTimers({ advanceTimers: true, now: new Date(`${day}T18:00`) });
  server = standinInTest('de');
  await openApp('emre', '/', { bautagebuch: DiaryScreen });
  act(() => router.push('/bautagebuch?pid=7'));
  await screen.findByLabelText('Notiz schreiben …');
  server.isOffline = true;
  await type('Notiz schreiben …', 'Regen bis zehn');
  await pressAll('Hinzufügen', 'OK');
  act(() => router.back());
  await pressAll('Später senden');
  jest.setSystemTime(new Date(`${next}T18:00`));
  act(() => router.push('/bautagebuch?pid=7'));
  expect(await screen.findByLabelText('Notiz schreiben …')).toHaveDisplayValue('');
  await type('Notiz schreiben …', 'Kran steht still');
  await pressAll('Hinzufügen', 'OK');
  server.isOffline = false;
  await pressAll('Hinzufügen');
  act(() => router.back());
  await pressAll('Ansehen', 'Seite öffnen', 'Hinzufügen');
  const notesOn = (date: string) => entry(date).notes.map(({ body }) => body);
  expect([notesOn(day), notesOn(next)]).toEqual([['Regen bis zehn'], ['Kran steht still']]);
  jest.useRealTimers();
});

test('a note stays with its day when that is left before an answer comes', async () => {
  const day = addDays(mondayOf(today()), 8);
  jest.useFakeTimers({ advanceTimers: true, now: new Date(`${day}T10:00`) });
  server = standinInTest('de');
  await openApp('emre', '/', { bautagebuch: DiaryScreen });
  act(() => router.push('/bautagebuch?pid=7'));
  await type('Notiz schreiben …', 'Kran ist da');
  server.fail('/api/diary.php?a=note_add', 'silence');
  await pressAll('Hinzufügen', /^Mo/);
  await act(async () => jest.advanceTimersByTime(60_000));
  await pressAll('OK');
  act(() => router.back());
  await pressAll('Später senden', 'Ansehen', 'Seite öffnen');
  expect(await screen.findByLabelText('Notiz schreiben …')).toHaveDisplayValue('Kran ist da');
  await pressAll('Hinzufügen');
  expect(entry(day).notes.map(({ body }) => body)).toEqual(['Kran ist da']);
  jest.useRealTimers();
});

test('a week also begins without a line: a note of its Monday waits there, in sight, and is stored for that day', async () => {
  const monday = addDays(mondayOf(today()), 14);
  jest.useFakeTimers({ advanceTimers: true, now: new Date(`${addDays(monday, -3)}T18:00`) });
  server = standinInTest('de');
  await openApp('emre', '/', { bautagebuch: DiaryScreen });
  act(() => router.push('/bautagebuch?pid=7'));
  await screen.findByLabelText('Notiz schreiben …');
  act(() => router.back());
  server.isOffline = true;
  jest.setSystemTime(new Date(`${monday}T07:00`));
  act(() => router.push('/bautagebuch?pid=7'));
  await type('Notiz schreiben …', 'Kran kommt um zehn');
  await pressAll('Hinzufügen', 'OK');
  // The page stands open over night.
  jest.setSystemTime(new Date(`${addDays(monday, 1)}T07:00`));
  await act(async () => jest.advanceTimersByTime(60_000));
  expect(screen.getByLabelText('Notiz schreiben …')).toHaveDisplayValue('Kran kommt um zehn');
  act(() => router.back());
  await pressAll('Später senden', 'Ansehen', 'Seite öffnen');
  expect(await screen.findByLabelText('Notiz schreiben …')).toHaveDisplayValue('Kran kommt um zehn');
  server.isOffline = false;
  await pressAll('Hinzufügen');
  expect(entry(monday).notes.map(({ body }) => body)).toEqual(['Kran kommt um zehn']);
  jest.useRealTimers();
});

test.each([
  ['on Friday', -3, 14],
  ['that morning', 0, 28],
])(
  'what was written in a week that was opened by its number is there without a line, also if the menu led there %s',
  async (_, before, days) => {
    const monday = addDays(mondayOf(today()), days);
    jest.useFakeTimers({ advanceTimers: true, now: new Date(`${addDays(monday, before)}T06:00`) });
    server = standinInTest('de');
    await openApp('emre', '/', { bautagebuch: DiaryScreen });
    act(() => router.push('/bautagebuch?pid=7'));
    await screen.findByLabelText('Notiz schreiben …');
    act(() => router.back());
    jest.setSystemTime(new Date(`${monday}T07:00`));
    const { yr, kw } = weekOf(monday);
    act(() => router.push(`/bautagebuch?pid=7&yr=${yr}&kw=${kw}`));
    await type('Notiz schreiben …', 'Kran kommt um zehn');
    await pressAll('Hinzufügen');
    act(() => router.back());
    server.isOffline = true;
    act(() => router.push('/bautagebuch?pid=7'));
    await screen.findByText('Kran kommt um zehn');
    jest.useRealTimers();
  },
);

test('who may only read writes nothing', async () => {
  await open('friederike', stormy());
  await screen.findByText('Nur zur Ansicht.');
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

const photo = () => photos(server.state, 7).find(({ k }) => k === 'fr-9001');

twoPeople('a photo', {
  async open() {
    const row = { at: `${today()} 08:00`, by: 'Jonas', s: 'diary', a: 'site', d: today() } as const;
    photos(server.state, 7).unshift({ ...row, k: 'fr-9001', c: 'Kran' });
    await open();
    await press(/^Kran/, 'link');
  },
  change: () => retype('Beschreibung', 'Mein Text'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/diary.php?a=photo_set', how),
  rival: () => Object.assign(photo() ?? {}, { c: 'Sein Text' }),
  other: () => photoFacts(server.state, 7).set('fr-9001', { part: 'X-1', pdf: false }),
  remove: () => photos(server.state, 7).shift(),
  hasMine: () => photo()?.c === 'Mein Text',
  hasRival: () => photo()?.c === 'Sein Text',
  hasOther: () => photoFacts(server.state, 7).get('fr-9001')?.part === 'X-1',
});

const german = () => noteWith(server.state, 7, 1)?.tr;

twoPeople('a translation', {
  async open() {
    await open('emre', workday(today(), -8));
    await press('Übersetzen');
  },
  change: () => retype('Deutsch', 'Mein Text'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/diary.php?a=note_tr', how),
  rival: () => Object.assign(german() ?? {}, { de: 'Sein Text' }),
  other: () => Object.assign(german() ?? {}, { en: 'His text' }),
  remove: () => {
    entry(workday(today(), -8)).notes = [];
  },
  hasMine: () => german()?.de === 'Mein Text',
  hasRival: () => german()?.de === 'Sein Text',
  hasOther: () => german()?.en === 'His text',
});

let written = '';
const remains = () => entry(stormy()).notes.find(({ body }) => body.startsWith(written));

seenWhole('a note that is deleted', {
  async open() {
    written = 'Wind über 12';
    await open('markus', stormy());
  },
  async make() {
    written = 'Kran ist da';
    entry(stormy()).notes.length = 0;
    await open('markus', stormy());
    await type('Notiz schreiben …', written);
    await pressAll('Hinzufügen');
  },
  decide: () => pressAll('OK', 'Löschen', 'Löschen'),
  stored: remains,
  isDone: () => !remains(),
});
