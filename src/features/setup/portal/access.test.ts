import { mailAddress, settingsOf, stampText } from './access';

const pm = { name: 'Markus Brandstätter', phone: '+49 941 555 0117', mail: 'm@tavik.example' };

test.each([
  ['nothing stored', undefined, { contact: true, contact_name: '', note: '', end: '' }],
  ['no contact wanted', { contact: false }, { contact: false }],
  ['a contact who has become the manager', { contact_name: pm.name, pm }, { contact_name: pm.name, contact_phone: '' }],
  [
    "someone else's",
    { contact_name: 'Petra', contact_mail: 'p@tavik.example', pm },
    { contact_name: 'Petra', contact_mail: 'p@tavik.example' },
  ],
])('settings to edit: %s', (_case, config, expected) => {
  expect(settingsOf(config)).toMatchObject(expected);
});

test.each([
  ['2024-03-05 14:07:09', '05/03/2024 14:07'],
  ['2024-03-05', '05/03/2024'],
  [null, ''],
])('%s shows as "%s"', (time, expected) => {
  expect(stampText(time)).toBe(expected);
});

test('a mail keeps its lines and signs', () => {
  const mail = { s: 'Halle 3 & 4', b: 'Guten Tag,\n\nhttps://tavik.example/client.php?k=a&l=de' };
  const { searchParams } = new URL(mailAddress(mail));
  expect(Object.fromEntries(searchParams)).toEqual({ subject: mail.s, body: mail.b });
});
