import { setLang } from '@/core/texts';
import { clientOptions, completes, editFields, editForm, emptyProject, newFields, suggestNames } from './forms';
import { nextOf } from './host';
import type { ProjectActionReply, ProjectEdit } from './records';

beforeAll(() => {
  setLang('tr');
});

const USERS = ['Işık Yılmaz', 'İpek Işıklar', 'Isidor Kranz', 'Çağla Işık', 'Ali Işık', 'Veli Işık'];

test.each([
  ['i', []],
  [' işık ', ['Işık Yılmaz', 'İpek Işıklar', 'Çağla Işık', 'Ali Işık']],
  ['ISIK Y', ['Işık Yılmaz']],
  ['cagla', ['Çağla Işık']],
  ['ÇAĞLA IŞIK', []],
  ['isi', ['Işık Yılmaz', 'İpek Işıklar', 'Isidor Kranz', 'Çağla Işık']],
])('"%s" is finished from the users', (typed, names) => {
  expect(suggestNames(typed, USERS)).toEqual(names);
});

test('a client that the list has lost stays on offer', () => {
  const values = (sel: string) => clientOptions(sel, ['Bau AG']).map(([value]) => value);
  expect(values('Alt GmbH')).toEqual(['', 'Alt GmbH', 'Bau AG', '__new']);
  for (const sel of ['', 'Bau AG', '__new']) expect(values(sel)).toEqual(['', 'Bau AG', '__new']);
});

const project: ProjectEdit = {
  id: 7,
  name: 'Halle 3',
  number: '2417',
  location: null,
  company: 'TAVIK DE',
  phase: 'montaj',
  pm_name: null,
  site_chief_name: null,
  shop_chief_name: null,
  quote_id: null,
  client: null,
  total_price: 0,
  price_edit: true,
};

test('what is sent of a new project', () => {
  const form = { ...emptyProject(), name: ' Halle ', number: ' 1 ', client: { sel: '__new', nw: ' Bau AG' } };
  expect(newFields(form, false)).toEqual({
    tur: 'celik',
    name: 'Halle',
    number: '1',
    location: '',
    client_sel: '__new',
    client_new: ' Bau AG',
    total_price: null,
    quote_id: 0,
  });
  expect(newFields({ ...form, total_price: '5' }, true).total_price).toBe('5');
});

test('what is sent of a changed project', () => {
  const form = editForm(project, '2030-05-06');
  const sent = { location: '', quote_id: 0, client_sel: '', total_price: '', completed_on: '' };
  expect(editFields(form, project)).toMatchObject(sent);
  expect(editFields(form, { ...project, price_edit: false }).total_price).toBeNull();

  const done = { ...form, phase: 'tamamlandi' };
  expect(editFields(done, project).completed_on).toBe('2030-05-06');
  expect([completes(form, project), completes(done, project)]).toEqual([false, true]);
  expect(completes(done, { ...project, phase: 'tamamlandi' })).toBe(false);
});

const held = { pid: 7, on: '2030-05-06', items: [] };

test.each<[ProjectActionReply, object]>([
  [{ closeblock: held, flash: 'saved' }, { held }],
  [{ new_id: 9, go: '/project_setup.php?pid=9' }, { open: '/project_setup.php?pid=9' }],
  [
    { new_id: 9, go: '/projects.php?tab=done' },
    { tab: 'done', notice: null },
  ],
  [
    { go: '/projects.php?tab=serial', flash: 'saved' },
    { tab: 'active', notice: { kind: 'note', text: 'Kaydedildi.' } },
  ],
  [{ flash: 'new' }, { tab: 'active', notice: null }],
  [
    { go: '/projects.php?tab=trash', flash: 'purged', bk: '2417-1' },
    {
      tab: 'trash',
      notice: {
        kind: 'alert',
        text: 'Proje kalıcı olarak silindi. Silmeden önce alınan yedek: tavik-state/deleted-projects/2417-1',
      },
    },
  ],
])('%j leads on', (reply, next) => {
  expect(nextOf(reply)).toEqual(next);
});
