import { openQueue } from '@/core/offline/openQueue';
import { api } from '@/core/server/client';
import { login, session } from '@/core/session/session';
import { disk } from '@/platform/__mocks__/files';
import { cookies } from '@/platform/__mocks__/http';
import { standinInTest } from '../../../../standin/inTests';
import { ncrs } from '../../../../standin/ncr/ncrs';
import { audits, inspections } from '../../../../standin/quality/inspections';
import { HALL } from '../../../../standin/sample/projects';
import { PASSWORD } from '../../../../standin/users/sample';
import { type Answers, withAnswers } from '../model/items';
import { type Inspection, readInspectionList } from '../records';
import { writeOf as auditOf, firstForm, withLocal, withType } from './audit/auditForm';
import { NO_RESULT, writeOf } from './inspect/resultForm';

type Fault = 'lostRequest' | 'lostReply' | undefined;

function photo(uri: string) {
  disk.set(uri, Buffer.from(uri));
  return { uri };
}

/** A day without signal, then a connection whose request with this number breaks and after which the app starts anew. */
async function dayOf(broken: number, fault: Fault) {
  for (const memory of [disk, cookies]) memory.clear();
  const server = standinInTest();
  await login('petra', PASSWORD);
  const user = session.read().me?.user.id;
  let queue = openQueue();
  queue.setUser(user);
  const list = readInspectionList(await api('/api/inspections.php?a=list&mine=1'));
  const open = list.inspections.filter(({ status, assigned_to }) => status === 'open' && assigned_to === user);
  const [column, place] = [open.find(each => !each.is_area), open.find(each => each.is_area)] as Inspection[];

  server.isOffline = true;
  const send = (path: string, ...names: string[]) =>
    queue.write({ ops: [{ path: `/api/inspections.php?a=upload&mine=1&${path}`, files: names.map(photo) }] });
  const record = (inspection: Inspection, answers: Answers) =>
    queue.write(
      writeOf(inspection, withAnswers(inspection.checklist, answers), {
        ...NO_RESULT,
        result: 'failed',
        failure_type: 'welding',
      }),
    );
  await send(`id=${place?.id}&item=1`, 'bolt', 'nut');
  await send(`id=${column?.id}`, 'weld');
  await record(column as Inspection, { 1: { ok: false } });
  await record(place as Inspection, { 0: { ok: true }, 1: { ok: false, to: 'ncr' } });
  const form = withType(firstForm(list, HALL), 'quality', list);
  const found = { ...form, files: [photo('hall')], items: withAnswers(form.items, { 2: { ok: false, to: 'ncr' } }) };
  await queue.write(
    auditOf(
      withLocal(found, 2, () => [photo('hole'), photo('hall')]),
      list.projects[0],
    ),
  );
  await send(`id=${place?.id}&item=1`, 'late');

  server.isOffline = false;
  const [connection, before] = [globalThis.fetch, server.received.length];
  globalThis.fetch = (url, init) => {
    const isBroken = server.received.length - before === broken;
    if (isBroken && fault) server.fail('/api/inspections.php', fault);
    return connection(url, init);
  };
  for (let starts = 0; starts < 3; starts++) {
    await queue.flush();
    queue = openQueue();
    queue.setUser(user);
  }
  await queue.flush();
  const { pending, failed } = queue.state.read();
  const all = [...inspections(server.state, HALL), ...audits(server.state)];
  return {
    requests: server.received.length - before - (fault ? 1 : 0),
    unsent: [...pending, ...failed].map(({ error }) => error),
    ncrs: ncrs(server.state, HALL).length,
    inspections: all.map(({ id, status, photos, checklist }) => [
      id,
      status,
      photos.length,
      checklist.map(item => [item.ok, item.photos.length]),
    ]),
  };
}

test('whichever request breaks, before or after the server has it, everything is stored once and where it belongs', async () => {
  const whole = await dayOf(-1, undefined);
  expect(whole).toMatchObject({ requests: 9, unsent: [] });
  expect(whole.inspections.at(-1)).toEqual([expect.anything(), 'failed', 3, expect.arrayContaining([[false, 2]])]);
  for (const fault of ['lostRequest', 'lostReply'] as const) {
    for (let broken = 0; broken < whole.requests; broken++) {
      expect({ fault, broken, ...(await dayOf(broken, fault)) }).toEqual({ fault, broken, ...whole });
    }
  }
}, 60_000);
