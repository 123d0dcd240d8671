import { standinInTest } from '../inTests';

const OVER = 3;

/** Where the door is closed an empty body is as good as a full one. */
async function statusOf(address: string, body: object = {}) {
  const url = `${address}${address.includes('?') ? '&' : '?'}pid=${OVER}`;
  return (await fetch(url, { method: 'POST', body: JSON.stringify(body) })).status;
}

test('a completed project takes no entries but for those that finish it', async () => {
  const server = standinInTest();
  await server.signIn('selin');
  const id = server.state.steel(OVER).groups[0]?.id;
  const part = { kind: 'group', id };
  const closed: [string, object?][] = [
    ['/api.php?action=steel_save_progress', { items: [] }],
    ['/api.php?action=steel_save_product_types', { types: [] }],
    ['/api.php?action=steel_save_positions', { positions: [] }],
    ['/api.php?action=steel_save_stage', { stage: { code: 'X' } }],
    ['/api.php?action=steel_save_packlist', { packlist: { no: '1' }, items: [] }],
    ['/api.php?action=project_file_save', { file: {} }],
    ['/api/kurulum.php?a=co_save'],
    ['/api/kurulum.php?a=info_save'],
    ['/api/kurulum.php?a=resp_add'],
    ['/api/kurulum.php?a=steps_save'],
    ['/api/risks.php?a=save', { title: 'Wind' }],
    ['/api/checklist.php?a=item_add', { list: 'fab_weld', label: 'x' }],
    ['/api/inspections.php?a=self_create', { project_id: OVER, part }],
    ['/api/inspections.php?a=assign', { project_id: OVER, assigned_to: 1, targets: [part] }],
    ['/api/qual.php?a=itp_save', { stages: [] }],
    ['/api/reminders.php?a=save', { scope: 'project', pid: OVER }],
    ['/api/buy.php?a=create', { lines: [{ what: 'Bolts', qty: 1 }] }],
    ['/api/progrep.php?a=save_week', { lang: 'de', sum: 'x', yr: 2026, kw: 1 }],
    [`/api/part.php?a=storage&kind=group&id=${id}`],
    ['/api/ncr.php?a=create', { ...part, project_id: OVER, body: 'x' }],
  ];
  const open: [string, object?][] = [
    ['/api/kapanis.php?a=notes', { notes: 'x' }],
    ['/api/restpunkte.php?a=save', { descr: 'x' }],
    ['/api/meetings.php?a=item_add', { kind: 'task', text: 'x', who_id: 1, due: '2027-02-01' }],
    ['/api/kurulum.php?a=access_add', { uid: 5 }],
    ['/api/kapanis.php?a=reopen'],
  ];
  const answered = async (all: typeof open) => {
    const found: Record<string, number> = {};
    for (const [address, body] of all) found[address] = await statusOf(address, body);
    return found;
  };
  const all = (list: typeof open, status: number) => Object.fromEntries(list.map(([address]) => [address, status]));
  expect(await answered(closed)).toEqual(all(closed, 403));
  expect(await answered(open)).toEqual(all(open, 200));
});
